#!/usr/bin/env python3
"""Writes the goods of the town's shops, as pomms carry them on their heads. They stand on their middle, about half a unit
high."""
import math
import pathlib

from shapes import Shape, curve, turned, write_model

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_town/_goods/_models"
LINE = .022  # width of the outlines


def balls(*all):
    shape = Shape()
    for center, radius in all:
        shape.ball(center, radius, rows=9, columns=16)
    return shape


def tubes(*all):
    shape = Shape()
    for points, radius in all:
        shape.tube(curve(*points), radius, rows=8, columns=8)
    return shape


def bread():
    cuts = [(((x - .03, .17, .19), (x, .33, .04), (x + .05, .27, -.12)), .024) for x in (-.17, 0, .17)]
    return [(balls(((0, .16, 0), (.36, .17, .2))), (.95, .66, .3), "#8a4a20"), (tubes(*cuts), (1, .91, .7), None)]


def horse():
    body = balls(((0, .3, 0), (.23, .13, .11)), ((.24, .52, 0), (.13, .09, .08)))
    body.tube(curve((.13, .34, 0), (.2, .44, 0), (.2, .52, 0)), .075, rows=6, columns=10)
    legs = [(((x * .6, .26, z), (x, .07, z)), .04) for x in (-.2, .2) for z in (-.08, .08)]
    rockers = [(((-.34, .14, z), (0, -.06, z), (.34, .14, z)), .032) for z in (-.09, .09)]
    mane = balls(((.1, .52, 0), (.05, .08, .05)), ((.12, .62, 0), (.06, .05, .05)), ((-.24, .34, 0), (.05, .09, .04)))
    return [(body, (1, .52, .5), "#a8324f"), (tubes(*legs), (1, .52, .5), None), (tubes(*rockers), (.42, .76, 1), "#2356a8"),
            (mane, (1, .85, .4), "#b0650f")]


def flowers():
    places = [(-.15, .4, .03), (.15, .41, .03), (0, .5, -.02), (0, .38, .13), (-.02, .38, -.13)]
    colors = [(1, .62, .78), (1, .8, .29), (.74, .62, .96), (1, .52, .5), (1, .62, .78)]
    leaves = balls(*[((x * 1.15, y - .09, z), .1) for x, y, z in places])
    return [(turned((.21, .32), (.17, .22), (.03, 0)), (1, .97, .92), "#8a72ab"), (leaves, (.36, .8, .5), "#17705e"),
            *[(balls((place, .095)), color, "#a8324f") for place, color in zip(places, colors)]]


def icecream():
    return [(turned((.15, .3), (.02, 0)), (.95, .7, .38), "#8a4a20"), (balls(((0, .36, 0), .17)), (1, .7, .82), "#a12d6c"),
            (balls(((0, .55, 0), .13)), (1, .97, .88), "#96683f"), (balls(((0, .69, 0), .05)), (1, .42, .42), "#a8324f")]


def juice():
    cup = turned((.17, .38), (.125, .02), (.1, 0), (0, 0))
    return [(cup, (1, .66, .2), "#b0650f"), (turned((0, .44), (.17, .43), (.19, .4), (.19, .36), (0, .36)), (1, .97, .88), "#b0650f"),
            (tubes((((.03, .4, 0), (.06, .58, 0), (.07, .62, 0)), .028), (((.07, .62, 0), (.12, .66, 0), (.17, .67, 0)), .028)), (1, .42, .42), None),
            (balls(((-.16, .46, .04), (.11, .11, .035))), (1, .8, .29), "#b0650f")]


def hat():
    rim = turned((.26, .21), (.31, .18), (.32, .12), (.31, .06), (.26, .03), (0, .03))
    stripe = turned((.235, .34), (.262, .31), (.272, .26), (.26, .24))
    return [(balls(((0, .18, 0), (.27, .27, .27))), (.74, .55, .96), "#553099"), (stripe, (1, .62, .78), None),
            (rim, (1, .97, .92), "#8a72ab"), (balls(((0, .49, 0), .1)), (1, .97, .92), "#8a72ab")]


def lollipop():
    def swirl(z):
        return [(.17 * (1 - i / 22) * math.sin(i * .8), .45 + .17 * (1 - i / 22) * math.cos(i * .8), z) for i in range(20)]
    lines = [(row[i:i + 2], .018) for z in (.075, -.075) for row in [swirl(z)] for i in range(19)]
    return [(tubes((((0, 0, 0), (0, .28, 0)), .03)), (1, .97, .92), "#8a72ab"), (balls(((0, .45, 0), (.23, .23, .08))), (1, .52, .5), "#a8324f"),
            (tubes(*lines), (1, .97, .92), None)]


def pinwheel():
    def sail(turn):
        a = math.pi * (turn / 2 + .25)
        return balls(((.15 * math.cos(a) - .05 * math.sin(a), .46 + .15 * math.sin(a) + .05 * math.cos(a), .03), (.12, .12, .03)))
    sails = [(sail(i), color, line) for i, (color, line) in enumerate((((1, .52, .5), "#a8324f"), ((1, .8, .29), "#b0650f"),
                                                                       ((.36, .8, .5), "#17705e"), ((.42, .76, 1), "#2356a8")))]
    return [(tubes((((0, 0, -.02), (0, .46, -.02)), .028)), (1, .97, .92), "#8a72ab"), *sails,
            (balls(((0, .46, .06), .055)), (1, .97, .92), "#8a72ab")]


for make in (bread, horse, flowers, icecream, juice, hat, lollipop, pinwheel):
    write_model(FOLDER / f"goods_{make.__name__}.glb", make(), LINE)
