#!/usr/bin/env python3
"""Writes the drum that rolls below the cars of the global ranking, what grows on it, the cars, and the podium. A pomm is one
unit high, and the front of all things is where +z points to. What is seen at several times of day has its colours for each."""
import json
import math
import pathlib
import random

from plants import CORAL, CREAM, GLOW, GOLD, PLUM, SKY, balloon, blossom, flag, lamp, lit, mushroom, patches, pine, star, tree, tuft
from shapes import GROUND, Shape, balls, curve, divided, joined, mixed, pillow, tubes, turned, write_model, write_nodes

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_events/_globalranking"
LINE = .03  # width of the outlines
RADIUS = 24  # of the drum; RoundBgPlantingObjData has it, too
BANDS = 72
ROAD = 2.2  # half of its width

TIMES = {"noon": (1, 1, 1), "evening": (1, .84, .76), "night": (.54, .6, .94)}
GRASS, MOWN, ASPHALT = (.52, .84, .5), (.62, .9, .55), (.72, .68, .84)


def write(name, nodes):
    write_nodes(FOLDER / f"_models/{name}.glb", nodes, LINE)


# ---- The drum: it turns about the x axis

def strip(left, right, high=0, pieces=None, across=1):
    """Of the drum's surface, in those of its bands, or shares of them."""
    shape = Shape()
    for start, end in pieces:
        def corner(along, beside, start=start, end=end):
            a = 2 * math.pi * (start + (end - start) * along) / BANDS
            out = (0, math.cos(a), math.sin(a))
            return (left + (right - left) * beside, *((RADIUS + high) * x for x in out[1:])), out, (.95, .05), ()
        shape.grid(2, across, corner)
    return shape


def on_the_drum(x, a):
    """Where something goes, and how it turns, that stands at 0."""
    up, along = (math.cos(a), math.sin(a)), (-math.sin(a), math.cos(a))
    return (lambda p: (p[0] + x, *((RADIUS + p[1]) * u + p[2] * v for u, v in zip(up, along)))), (lambda n: (n[0], *(n[1] * u + n[2] * v for u, v in zip(up, along))))


def wave(x, y, z):
    """Of the colours, without a seam."""
    a = math.atan2(z, y)
    return math.sin(1.3 * x + 1.5 * math.sin(19 * a)) + math.sin(31 * a + 1.3 * math.sin(.8 * x))


def markings():
    """On the road: arrows that show the way, stars, and the line from which all have started."""
    arrows, stars, squares = [], [], []
    for i in range(0, BANDS, 6):
        for j in range(3):  # the view goes back, so they point there
            arrow = Shape()
            arrow.grid(1, 8, lambda along, beside, j=j: ((1.1 * (beside - .5), .03, -.42 * abs(2 * beside - 1) + .2 * along + .5 * j), (0, 1, 0), (.95, .05), ()))
            arrows.append(arrow.onto(*on_the_drum((-1.12, 1.12)[i // 6 % 2], 2 * math.pi * i / BANDS)))
        stars.append(star(.34).onto(*on_the_drum((1.12, -1.12)[i // 6 % 2], 2 * math.pi * (i + 1.5) / BANDS)))
    for start in (3, 3 + BANDS // 3, 3 + 2 * BANDS // 3):
        squares += [strip(-ROAD + .55 * i, -ROAD + .55 * (i + 1), .035, [(start + .25 * j, start + .25 * (j + 1))]) for i in range(8) for j in range(3) if (i + j) % 2]
    return [(joined(*arrows), (.92, .89, 1), None), (joined(*stars), (1, .88, .6), None), (joined(*squares), CREAM, None)]


def verges():
    """Flowers and grass along the road."""
    dice, tufts, middles, blossoms = random.Random(8), [], [], ([], [])
    for i in range(2 * BANDS):
        to = on_the_drum((-1, 1)[i % 2] * (ROAD + dice.uniform(.45, 1.3)), 2 * math.pi * (i + dice.uniform(0, 1.5)) / 2 / BANDS)
        if i % 5 == 0:
            tufts.append(tuft(dice.uniform(.22, .32)).onto(*to))
            continue
        flower, heart = blossom(dice.uniform(.13, .19), dice.uniform(.08, .16))
        blossoms[i // 6 % 2].append(flower.onto(*to))
        middles.append(heart.onto(*to))
    return [(joined(*tufts), (.44, .79, .46), None), (joined(*middles), GOLD, None), (joined(*blossoms[0]), CREAM, None), (joined(*blossoms[1]), CORAL, None)]


def ground():
    dice = random.Random(5)
    even, odd, all = ([(i, i + 1) for i in range(BANDS) if i % 4 < 2], [(i, i + 1) for i in range(BANDS) if i % 4 > 1],
                      [(i, i + 1) for i in range(BANDS)])
    parts = []
    for pieces, color in ((even, GRASS), (odd, MOWN)):
        for side in (-1, 1):
            parts.append((strip(*sorted((side * (ROAD + .14), side * 17)), 0, pieces, 12), patches(color, mixed(color, (.4, .76, .52), .5), wave), None))
    parts.append((strip(-ROAD - .14, ROAD + .14, 0, all, 6), patches(ASPHALT, (.78, .74, .9), wave), None))
    parts += markings() + verges()
    blocks = [[(i + half / 2, i + half / 2 + .5) for i in range(BANDS)] for half in (0, 1)]
    for pieces, color in zip(blocks, (CORAL, CREAM)):
        for side in (-1, 1):
            parts.append((strip(*sorted((side * ROAD, side * (ROAD + .28))), .05, pieces), color, None))
    parts.append((strip(-.08, .08, .04, [(i + .2, i + .7) for i in range(BANDS)]), CREAM, None))
    for color in (CREAM, CORAL, GOLD):
        spots = []
        for _ in range(90):
            a, x = dice.uniform(0, 2 * math.pi), dice.choice((-1, 1)) * dice.uniform(ROAD + .5, 9)
            spots.append(((x, RADIUS * math.cos(a), RADIUS * math.sin(a)), dice.uniform(.06, .11)))
        parts.append((balls(*spots, rows=3, columns=6), color, None))
    return parts


# ---- Cars. Their paint is the material of the node that is called Paint

def wheels(places, radius, wide):
    nodes = []
    for i, place in enumerate(places):
        tyre, hub = Shape(), Shape()
        tyre.tube(curve((-wide, 0, 0), (wide, 0, 0)), lambda t, r=radius: r * (1 - .5 * abs(2 * t - 1) ** 6) + .001, rows=10, columns=32)
        for side in (-1, 1):
            hub.ball((side * wide, 0, 0), (.05, radius * .5, radius * .5), rows=8, columns=20)
            for spoke in range(4):
                a = math.pi * spoke / 2
                hub.ball((side * (wide + .01), radius * .5 * math.cos(a), radius * .5 * math.sin(a)), radius * .12, rows=4, columns=8)
        nodes.append((f"Wheel{i}", place, [(tyre, (.36, .3, .5), "#2c1b40"), (hub, GOLD, "#b0650f")]))
    return nodes


def face(z, high, wide):
    """Lamps for eyes, and a smile."""
    return [(balls(((-wide, high, z), .17), ((wide, high, z), .17), detail=1.6), GLOW, "#b0650f"),
            (tubes((((-wide * .5, high - .14, z + .08), (0, high - .4, z + .13), (wide * .5, high - .14, z + .08)), .04)), CREAM, None),
            (tubes((((-wide - .3, high - .42, z - .02), (0, high - .5, z + .16), (wide + .3, high - .42, z - .02)), .09)), CREAM, "#8a72ab")]


def parade_car():
    """Three rows for five, each higher than the one before."""
    body = pillow(((0, .62, .35), (1.22, .42, 1.45)), ((0, 1.02, -.42), (1.14, .42, .82)), ((0, 1.5, -.95), (1.04, .42, .42)))
    seats = pillow(((0, .98, .62), (.52, .1, .44)), ((0, 1.4, -.2), (.98, .08, .34)), ((0, 1.88, -.92), (.92, .08, .32)))
    star = balls(((-1.02, 2.12, -1), .1), ((1.02, 2.12, -1), .1))
    posts = tubes(*[(((x * .9, 1.5, -1), (x, 1.8, -1), (x, 2.1, -1)), .035) for x in (-1.02, 1.02)])
    return [("Paint", (0, 0, 0), [(body, (1, 1, 1), "#3a2747")]),
            ("Trim", (0, 0, 0), [(seats, CREAM, None), (posts, CREAM, None), (star, GOLD, "#b0650f"), *face(1.66, .86, .72)]),
            *wheels([(-1.16, .38, 1.05), (1.16, .38, 1.05), (-1.16, .38, -.85), (1.16, .38, -.85)], .4, .17)]


def racer():
    body = pillow(((0, .52, .1), (.78, .34, 1.1)), ((0, .82, -.62), (.7, .34, .32)))
    return [("Paint", (0, 0, 0), [(body, (1, 1, 1), "#3a2747")]),
            ("Trim", (0, 0, 0), [(pillow(((0, .82, .02), (.42, .08, .4))), CREAM, None), *face(1.08, .72, .44)]),
            *wheels([(-.76, .3, .72), (.76, .3, .72), (-.76, .3, -.62), (.76, .3, -.62)], .31, .14)]


# ---- The end: a round stage with places for the best

def podium():
    blocks = pillow(*[((x, high / 2, 0), (wide, high / 2, .62)) for x, high, wide in ((0, 1.1, .62), (-1.25, .72, .6), (1.25, .5, .6), (-2.35, .3, .5), (2.35, .3, .5))], edge=.2)
    tops = pillow(*[((x, high, 0), (wide * .94, .05, .58)) for x, high, wide in ((0, 1.1, .62), (-1.25, .72, .6), (1.25, .5, .6), (-2.35, .3, .5), (2.35, .3, .5))], edge=.2)
    stars = balls(((0, .6, .62), .16), ((-1.25, .4, .6), .12), ((1.25, .28, .6), .1))
    floor = turned((.001, -.01), (6.4, -.01), (6.6, -.12), (6.6, -.5))
    ring = turned((5.4, .005), (5.7, .005))
    return [("Floor", (0, 0, 0), [(floor, (.56, .42, .8), None), (ring, GOLD, None)], GROUND),
            ("Steps", (0, 0, 0), [(blocks, PLUM, "#553099"), (tops, CREAM, None), (stars, GOLD, "#b0650f")])]


def camera():
    return [(pillow(((0, .5, 0), (.26, .18, .14))), (.4, .36, .56), "#2c1b40"), (balls(((0, .5, .16), (.12, .12, .08))), SKY, "#2356a8"),
            (balls(((.16, .74, .05), (.1, .07, .07))), GLOW, "#b0650f")]


# ---- Where things stand on the drum

def wheel():
    """Each locator turns with the drum; what is planted there stands on the surface."""
    dice, places = random.Random(11), []
    for i in range(40):
        for side in (-1, 1):
            kind = "Post" if i % 5 == 2 else "Plant"
            away = ROAD + (.62 if kind == "Post" else dice.choice((dice.uniform(.9, 1.8), dice.uniform(1.2, 4))))
            angle = i * 9 + (0 if kind == "Post" else dice.uniform(-2.5, 2.5))
            places.append({"name": f"Obj_{len(places):02}_{kind}", "Transform": {"position": [round(side * away, 2), 0, 0], "rotation": [round(angle, 1), 0, 0]}})
    paths = [f"Wheel/{place['name']}" for place in places]
    text = json.dumps({"RoundBgController": {"portRoot": "", "bgRotate": "Wheel", "objLocator": paths},
                       "children": [{"name": "Wheel", "RoundBgRotate": {"cachedTransform": "Wheel", "duration": 35}, "children": places}]})
    (FOLDER / "_drum/drum_wheel.json").write_text("// Written by art/models/drum.py.\n" + text + "\n")


for time, light in TIMES.items():
    pieces = divided(lit(ground(), light), 8, lambda p: (math.atan2(p[2], p[1]) / 2 / math.pi) % 1)
    write(f"drum_ground_{time}", [(f"Piece{i}", (0, 0, 0), piece, GROUND) for i, piece in enumerate(pieces)])
    for make in tree, pine, mushroom, lamp, flag, balloon:  # they sink behind it
        write_model(FOLDER / f"_models/drum_{make.__name__}_{time}.glb", lit(make(1.6), light), LINE, order=GROUND)
write("ranking_parade_car", parade_car())
write("ranking_racer", racer())
write("ranking_podium", podium())
write("ranking_camera", [("Model", (0, 0, 0), camera())])
wheel()
