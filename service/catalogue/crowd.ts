/*
 * Supplies the raw material for made-up members: first names by gender, and sentences for what
 * they say about themselves. `words` cuts the blocks of names at white space while the module
 * loads, so importers get plain arrays. The sentences are written as arrays from the start,
 * because cutting them at spaces would tear them apart. Nothing here picks or combines anything;
 * that is left to whoever reads `crowdNames` and `crowdTexts`.
 */
import type { Gender } from "../world/members";

// The names and sentences of which the members of a large crowd are made up.

const words = (text: string) => text.trim().split(/\s+/);

/**
 * A name has to be one run of characters without a space: `Anne-Sophie` stays whole thanks to its
 * hyphen, whereas `Anne Sophie` would become two names. Line breaks and indentation separate names
 * as well, so the blocks can be wrapped freely; `trim` takes the white space off both ends, where
 * `split` would otherwise leave an empty name. Nothing sorts the names or removes duplicates: one
 * written twice stays in the list twice, and the order of the text is the order of the array. The
 * `Record` makes the compiler ask for a list for each `Gender`.
 */
export const crowdNames: Record<Gender, string[]> = {
  FEMALE: words(`
    Abigail Adele Agnes Aisha Alba Alice Alina Amelie Ana Andrea Anita Anna Annika Antonia Astrid
    Ava Beatrice Bella Bianca Birgit Bo Camille Carla Carolina Cecilia Charlotte Chiara Chloe
    Claire Daniela Daphne Deborah Diana Dina Dorothea Edith Eline Elif Elisa Ellen Els Esra Esther
    Eva Evi Fatima Femke Fiona Flora Frida Gabriela Giulia Gloria Hadewych Hannah Heleen Hilde
    Imane Ingrid Irene Isabel Isla Ivana Jana Jasmijn Jennifer Jessica Joana Johanna Judith June
    Karin Katarina Kate Kim Kirsten Lara Laura Lea Lies Lieke Lina Linda Lisa Liv Lotte Louise
    Lucia Luna Madeleine Magdalena Maja Manon Margot Maria Marieke Marit Marlene Marta Mathilde
    Melissa Merel Michelle Mila Mira Monica Nadia Naomi Natalia Nicole Noor Nour Odette Olga Oya
    Petra Philippa Pien Priya Rachel Rana Rebecca Renate Rita Roos Sabine Safiya Sandra Sanne
    Saskia Selin Selma Silke Silvia Simone Sophie Stella Susan Sylvie Tamara Tanja Teresa Tilde
    Ulla Ursula Valentina Valerie Vanessa Veerle Victoria Wendy Willemijn Xenia Yasmin Ylva Zainab
    Zara Anne-Sophie Marie-Claire
  `),
  MALE: words(`
    Abdel Adrian Ahmed Alan Albert Alejandro Alex Ali Anders Andreas Anton Antoine Ash Axel Bart
    Bas Benjamin Bernd Bilal Boris Bram Bruno Cas Carlos Cedric Christian Christopher Colin Cornelis
    Daan Damian Dario Dennis Diego Dirk Dominik Ed Eduardo Elias Emre Enzo Eric Erik Esteban Ethan
    Fabian Filip Finn Floris Francesco Frank Frederik George Gijs Giovanni Gregor Guus Hamza Hans
    Harry Hassan Hendrik Henry Ian Ibrahim Igor Isaac Ivan Jack Jaime Jakob James Jan Jasper Jens
    Jeroen Joaquin Joe Johan John Joris Joseph Julian Jurgen Kai Kamal Kees Kevin Klaas Koen Konrad
    Lars Laurens Lennart Levi Lorenzo Louis Luca Luis Lukas Maarten Magnus Malik Marcel Marius Mark
    Martijn Martin Mateo Mats Matthew Matthias Maurice Max Mehmet Michael Miguel Mohammed Moritz
    Nathan Nick Nico Nikolai Oliver Otto Pablo Pascal Patrick Paul Pedro Philip Pierre Pim Ralph
    Ramon Remco Rene Ricardo Richard Rick Rob Roland Ruben Ryan Sam Sander Sebastian Sem Sergio
    Siem Sven Tariq Thijs Thomas Thorsten Tim Timo Tobias Ties Tristan Uwe Viktor Vincent Walter
    Willem Wout Xavier Yannick Youssef Zeno Jean-Paul Pieter-Jan
  `),
};

/** What somebody says about themselves is one sentence of each list, of only one list, or none. */
export const crowdTexts = {
  pastimes: [
    "Weekends are for long walks and longer lunches.",
    "I collect old maps and new recipes.",
    "Happiest on a bike, whatever the weather.",
    "Learning Italian, so far only the menu.",
    "I run slowly and talk fast.",
    "Always one book ahead of my bedtime.",
    "My plants are doing well, thanks for asking.",
    "Cinema on Tuesdays, swimming on Thursdays.",
    "I play the bass in a band that nobody has heard of.",
    "Two kids, one cat and a very full fridge.",
    "Will travel for cheese.",
    "I restore radios and listen to them all at once.",
    "Sea over mountains, but I can be talked into both.",
    "Chess in the park, badly but with pleasure.",
  ],
  wishes: [
    "Looking for someone to share the last slice with.",
    "Tell me what made you laugh today.",
    "Let's start with a coffee and see where it goes.",
    "No rush, just good conversation.",
    "Honest people and terrible puns are welcome.",
    "Bonus points if you know a good bakery.",
    "If you like dogs, we are halfway there.",
    "Ask me about my worst holiday.",
    "I would rather meet than write for weeks.",
    "Show me your part of town.",
  ],
};
