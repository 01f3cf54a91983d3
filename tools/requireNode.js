// Written so that even a very old Node can run it: it has to say what is wrong.
var needed = [20, 19];
var found = process.versions.node.split(".").map(Number);
if (found[0] < needed[0] || (found[0] === needed[0] && found[1] < needed[1])) {
  console.error(
    "Vandu needs Node " +
      needed.join(".") +
      " or newer, and this is Node " +
      process.versions.node +
      ".",
  );
  process.exit(1);
}
