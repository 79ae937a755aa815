#!/usr/bin/env python3
"""Writes the stamp that pomms bring to a bingo card. They carry it on their heads, and it stamps upward."""
import pathlib

from shapes import Shape, turned, write_model

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_events/_bingo/_models"
GOLD, CREAM, CORAL = (1, .8, .29), (1, .97, .92), (1, .52, .5)

knob = Shape()
knob.ball((0, .1, 0), (.13, .1, .13), rows=10, columns=16)
PARTS = [(knob, GOLD, "#b0650f"), (turned((.06, .26), (.07, .16)), GOLD, "#b0650f"),
         (turned((0, .4), (.27, .4), (.28, .36), (.27, .27), (.08, .25)), CREAM, "#a8324f"),
         (turned((0, .47), (.24, .47), (.25, .4)), CORAL, "#a8324f")]

write_model(FOLDER / "bingo_stamp_model.glb", PARTS, .015)
