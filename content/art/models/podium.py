#!/usr/bin/env python3
"""Writes the stand of the daily rankings: five drums for pomms, who are one unit high, the highest for the partner. Their places
are also in dailyranking_stage.json. And the wreath that the event's own pomm
wears, and the stand of the battle league."""
import math
import pathlib

from shapes import Shape, curve, moved, turned, write_model

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_events/_dailyranking/_models"
CORAL, GOLD, CREAM, SKY, MINT, PLUM = (1, .52, .5), (1, .8, .29), (1, .97, .92), (.42, .74, 1), (.42, .84, .62), (.72, .56, .96)
LINES = {CORAL: "#a8324f", GOLD: "#b0650f", CREAM: "#b0650f", SKY: "#2356a8", MINT: "#17705e", PLUM: "#553099"}
BELOW = -10  # sorting order of stands: behind the shadows on them
DRUMS = [((0, 1.5, .5), .56, GOLD), ((-1.6, .86, .3), .5, CORAL), ((1.6, .86, .3), .5, SKY),
         ((-.66, .2, -.8), .5, MINT), ((.66, .2, -.8), .5, PLUM)]


def write(name, parts, line=.02, folder=FOLDER, order=0):
    write_model(folder / f"{name}.glb", [(shape, color, LINES[color] if line else None) for shape, color in parts], line, order=order)


def podium():
    for (x, top, z), radius, color in DRUMS:
        at = (x, 0, -z)  # the file looks the other way
        yield moved(turned((radius, top - .05), (radius + .02, .05), (radius + .06, 0)), at), color
        yield moved(turned((radius - .07, top), (radius + .03, top), (radius + .045, top - .03), (radius + .03, top - .07), (radius, top - .075)), at), GOLD if color != GOLD else CREAM
        yield moved(turned((0, top), (radius - .06, top)), at), CREAM


def drum():
    """On which one of two rivals stands."""
    return [(turned((.66, .24), (.7, .05), (.74, 0)), PLUM), (turned((.6, .3), (.7, .3), (.72, .26), (.7, .22), (.66, .215)), GOLD),
            (turned((0, .3), (.61, .3)), CREAM)]


def blossom():
    """The enemy of the cherry blossoms, who blows them off the trees."""
    petals, body, white, eyes, brows = Shape(), Shape(), Shape(), Shape(), Shape()
    for i in range(8):
        a = 2 * math.pi * i / 8
        petals.ball((.42 * math.cos(a), .52 + .42 * math.sin(a), -.08), (.21, .21, .1), rows=10, columns=16)
    body.ball((0, .52, 0), (.42, .41, .34), rows=16, columns=24)
    for side in (-1, 1):
        white.ball((side * .15, .56, .29), (.085, .1, .05), rows=8, columns=12)
        eyes.ball((side * .135, .55, .335), (.045, .055, .03), rows=8, columns=12)
        brows.tube(curve((side * .26, .74, .29), (side * .16, .69, .35), (side * .06, .645, .37)), .026, rows=5, columns=8)
    eyes.ball((0, .35, .31), (.1, .045, .03), rows=8, columns=12)
    return [(petals, CREAM), (body, CORAL), (white, CREAM), (eyes, PLUM), (brows, PLUM)]


def cake():
    lower, upper, cream, berries = (turned((.4, .26), (.42, .02), (.4, 0)), turned((.28, .5), (.3, .28)), Shape(), Shape())
    lid = [turned((0, .27), (.4, .27), (.42, .23)), turned((0, .51), (.28, .51), (.3, .47))]
    for i in range(10):
        a = 2 * math.pi * i / 10
        cream.ball((.35 * math.cos(a), .29, .35 * math.sin(a)), .065, rows=8, columns=12)
    berries.ball((0, .59, 0), (.1, .12, .1), rows=10, columns=14)
    for i in range(5):
        a = 2 * math.pi * i / 5
        berries.ball((.2 * math.cos(a), .55, .2 * math.sin(a)), .055, rows=8, columns=12)
    return [(lower, GOLD), (upper, GOLD), (lid[0], CREAM), (lid[1], CREAM), (cream, CREAM), (berries, CORAL)]


def burger():
    bun, leaf, meat, foot = Shape(), Shape(), Shape(), turned((0, .14), (.36, .14), (.38, .08), (.34, 0))
    bun.ball((0, .34, 0), (.39, .26, .39), rows=14, columns=24)
    leaf.lathe((0, .26, 0), lambda t, a: ((.36 + .09 * math.sin(math.pi * t)) * (1 + .05 * math.sin(18 * math.pi * a)), .04 - .08 * t), rows=6, columns=60)
    meat.ball((0, .19, 0), (.41, .07, .41), rows=8, columns=24)
    return [(bun, GOLD), (leaf, MINT), (meat, CORAL), (foot, GOLD)]


def wreath():
    ring, flowers, hearts = Shape(), Shape(), Shape()
    ring.lathe((0, 0, 0), lambda t, _: (.33 + .045 * math.cos(2 * math.pi * t), .045 * math.sin(2 * math.pi * t)), rows=8, columns=28)
    for i in range(9):
        a = 2 * math.pi * i / 9
        place = (.34 * math.cos(a), .03, .34 * math.sin(a))
        flowers.ball(place, .085, rows=8, columns=12)
        hearts.ball((place[0] * 1.17, .055, place[2] * 1.17), .035, rows=6, columns=8)
    return [(ring, MINT), (flowers, CORAL), (hearts, GOLD)]


write("dailyranking_podium", list(podium()), 0, order=BELOW)
write("league_drum", drum(), 0, FOLDER.parents[1] / "_league/_models", BELOW)
write("dailyranking_blossomer_model", blossom(), .012)
write("dailyranking_cake_model", cake(), .012)
write("dailyranking_burger_model", burger(), .012)
write("dailyranking_wreath", wreath(), .012)
