#!/usr/bin/env python3
"""Writes the round world of edition 10012: its ground, what stands on it, and the balloons of its visitors. A pomm is one unit
high. The camera stands in the middle and looks outwards; what lies farther away sinks below the horizon. Four blocks of three
areas make the circle, each with a landscape of its own, by day and in the evening."""
import json
import math
import pathlib
import random

from plants import PINE, balloon as post_with_balloon, blossom, flag, lamp, lit, mushroom, patches, paw, pine, tree, tuft
from shapes import GROUND, Shape, balls, divided, joined, mixed, pillow, tubes, turned, write_model, write_nodes

FOLDER = pathlib.Path(__file__).resolve().parents[2] / "bundles/_events/_totalpoint/_ring"
LINE = .03  # width of the outlines
QUARTER, AREA = 90, 30  # degrees
WALK = 9  # from the middle to where pomms walk
TIMES = {"day": (1, 1, 1), "evening": (1, .82, .78)}
CREAM, CORAL, GOLD, PLUM, SKY, MINT = (1, .97, .92), (1, .52, .5), (1, .8, .29), (.74, .62, .96), (.42, .74, 1), (.42, .84, .62)
BARK, LEAF, SNOW, GLOW = (.72, .47, .3), (.36, .78, .5), (.95, .98, 1), (1, .94, .6)
# The ground near the camera, that beyond the path, that far away, and where that begins.
LANDS = [((.68, .92, .56), (.56, .86, .5), (.45, .78, .5), 17), ((1, .94, .74), (1, .88, .62), (.4, .78, 1), 13.5),
         ((.84, .78, 1), (.72, .66, .96), (.58, .54, .9), 17), ((.98, 1, 1), (.9, .96, 1), (.74, .86, 1), 17)]
# By the path and near the camera, of each landscape: what grows in tufts, what blooms, and its middle.
NEAR = [((.5, .83, .48), (CREAM, CORAL), GOLD), ((.55, .8, .5), (CORAL, CREAM), GOLD), ((.6, .48, .88), ((1, .74, .9), GLOW), CREAM), ((.66, .82, 1), (SKY, CREAM), CREAM)]
HAZE = (.8, .94, 1)
SIGHTS = ["ring_windmill", "ring_lighthouse", "ring_house", "ring_castle"]


def height(away):
    return -.012 * max(0, away - 11) ** 2


def at(angle, away, high=0):
    a = math.radians(angle)
    return [round(away * math.sin(a), 3), round(height(away) + high, 3), round(away * math.cos(a), 3)]


# ---- Models. Their files look the other way

def ring(start, end, lift=0):
    """Where two landscapes meet, their border winds."""
    shape = Shape()

    def corner(out, around):
        away = start + (end - start) * out
        x, y, z = at(QUARTER * around + 1.4 * math.sin(1.8 * away) + .6 * math.sin(.9 * away), away, lift)
        return (x, y, -z), (0, 1, 0), (.95, .05), ()
    shape.grid(max(1, int((end - start) / (.25 if start < WALK else .4))), 24, corner)
    return shape


def hazy(color_at):
    """The horizon is soft."""
    return lambda point: mixed(color_at(point), HAZE, .7 * min(1, max(0, (math.hypot(point[0], point[2]) - 11) / 9)) ** 1.3)


def beside_the_path(block):
    """In bunches, so that there is room between them."""
    green, petals, middle = NEAR[block]
    dice, tufts, middles, blossoms = random.Random(70 + block), [], [], ([], [])
    for i in range(26):
        angle, away = QUARTER * (i + dice.uniform(.2, .8)) / 26, (4.5, 7.2, 5.5, 10.6)[i % 4] + dice.uniform(-.35, .35)
        for j in range(4):
            x, y, z = at(angle + dice.uniform(-14, 14) / away, away + dice.uniform(-.22, .22))
            put = lambda p: (p[0] + x, p[1] + y, p[2] - z)
            if j == 3 or i % 4 == 1:
                tufts.append(tuft(dice.uniform(.14, .2)).onto(put))
                continue
            flower, heart = blossom(dice.uniform(.09, .13), dice.uniform(.05, .12))
            blossoms[i % 2].append(flower.onto(put))
            middles.append(heart.onto(put))
    return [(joined(*tufts), green, None), (joined(*middles), middle, None), *((joined(*all), color, None) for all, color in zip(blossoms, petals))]


def ground(block):
    near, middle, far, edge = LANDS[block]
    dice, stones, spots = random.Random(block), [], []
    prints = []
    for i in range(60):
        x, y, z = at(dice.uniform(0, QUARTER), dice.uniform(10.2, 15) if i % 4 else dice.uniform(6, 7.6), .01)
        spots.append(((x, y, -z), dice.uniform(.05, .1) if i % 4 else dice.uniform(.03, .05)))
    for i in range(30):
        for away in (WALK - .95, WALK + .95):
            x, y, z = at(3 * i + 1.5, away, .02)
            stones.append(((x, y, -z), (.13, .07, .13)))
    for i in range(40):
        x, y, z = at(2.25 * i, WALK + (.22 if i % 2 else -.22), .03)
        a = math.radians(2.25 * i + 90)
        prints.append(paw(.12).onto(lambda p: (x + p[0] * math.cos(a) + p[2] * math.sin(a), y + p[1], -z + p[0] * math.sin(a) - p[2] * math.cos(a))))
    return [(ring(.5, WALK), patches(near, mixed(near, middle, .75)), None), (ring(WALK, edge), hazy(patches(middle, mixed(middle, near, .6))), None),
            (ring(edge, 24), hazy(patches(far, mixed(far, middle, .5))), None), *beside_the_path(block),
            (ring(WALK - .9, WALK + .9, .015), CREAM, None), (joined(*prints), (.97, .87, .8), None), (balls(*stones, rows=4, columns=10), GOLD if block != 3 else SKY, None),
            (balls(*spots, rows=4, columns=8), (CORAL, CREAM, GOLD, SKY)[block], None)]


def palm(detail=1):
    leaves = tubes(*[(((0, 1.9, 0), (.5 * math.cos(a), 2.2, .5 * math.sin(a)), (.95 * math.cos(a), 1.6, .95 * math.sin(a))), lambda t: .16 * math.sin(math.pi * min(t + .12, 1)) + .01)
                     for a in (math.pi * i / 3 for i in range(6))], columns=7)
    return [(tubes((((0, 0, 0), (.25, .9, 0), (0, 1.95, 0)), .1)), BARK, "#673d22"), (leaves, LEAF, "#17705e"), (balls(((.1, 1.8, .1), .11), ((-.1, 1.8, .05), .11)), CORAL, None)]


def snowman(detail=1):
    return [(balls(((0, .42, 0), .46), ((0, 1.1, 0), .32)), SNOW, "#8aa6d8"), (turned((.2, 1.72), (.22, 1.4), (.34, 1.38), (.34, 1.33)), PLUM, "#553099"),
            (balls(((-.11, 1.16, .29), .04), ((.11, 1.16, .29), .04), ((0, .62, .43), .045), ((0, .42, .46), .045)), (.3, .24, .4), None), (tubes((((0, 1.08, .3), (0, 1.08, .5)), .04)), GOLD, None)]


def toadstool(detail=1):
    return [(turned((.15, .55), (.24, 0), columns=7), CREAM, "#a8324f"), (balls(((0, .68, 0), (.5, .32, .5)), rows=6, columns=18), CORAL, "#a8324f"),
            (balls(((0, .94, .2), .1), ((-.3, .8, .28), .09), ((.3, .78, .28), .1), rows=3, columns=5), CREAM, None)]


def shell(detail=1):
    return [(balls(((0, .16, 0), (.6, .3, .5)), ((0, .1, -.48), (.2, .12, .14)), rows=6, columns=16), CORAL, "#a8324f"),
            (balls(((-.26, .3, .2), (.07, .12, .3)), ((0, .36, .2), (.07, .12, .3)), ((.26, .3, .2), (.07, .12, .3)), rows=3, columns=6), CREAM, None)]


def sapling(detail=1):
    return [(turned((.001, 1.5), (.5, .8), (.24, .78), (.62, .15), (.001, .12), columns=14), PINE, "#17705e")]


def windmill():
    sails = pillow(*[((.95 * math.cos(a), 2.5 + .95 * math.sin(a), .78), (.1 + .62 * abs(math.cos(a)), .1 + .62 * abs(math.sin(a)), .04)) for a in (math.pi * i / 2 for i in range(4))])
    return [(turned((.56, 2.5), (.8, .1), (.86, 0)), CREAM, "#8a72ab"), (turned((.001, 3.3), (.72, 2.5), (.5, 2.46)), CORAL, "#a8324f"),
            (sails, SKY, "#2356a8"), (balls(((0, 2.5, .76), .16), ((0, .45, .72), (.24, .42, .12))), GOLD, "#b0650f")]


def lighthouse():
    stripes = [turned((.62 - .05 * i, .5 * i + .5), (.66 - .05 * i, .5 * i)) for i in range(6)]
    return [(stripes[0], CREAM, "#8a72ab"), *[(s, (CORAL, CREAM)[i % 2], "#8a72ab") for i, s in enumerate(stripes[1:])],
            (turned((.42, 3.1), (.52, 3.02), (.3, 2.98)), PLUM, "#553099"), (balls(((0, 3.3, 0), (.26, .28, .26))), GLOW, "#b0650f"), (turned((.001, 3.95), (.4, 3.5), (.2, 3.48)), CORAL, "#a8324f")]


def house():
    return [(turned((.72, 1.5), (.92, .2), (.86, 0)), CREAM, "#a8324f"), (balls(((0, 1.6, 0), (1.5, 1, 1.5))), CORAL, "#a8324f"),
            (balls(((0, 2.35, .95), (.3, .26, .2)), ((-.85, 2.05, .75), (.24, .22, .2)), ((.9, 2, .72), (.26, .24, .2)), ((.35, 1.75, 1.36), (.18, .18, .1))), CREAM, None),
            (balls(((0, .5, .84), (.3, .5, .12))), BARK, "#673d22"), (balls(((-.48, .9, .66), .15), ((.48, .9, .66), .15)), GLOW, "#b0650f")]


def castle():
    walls, roofs = Shape(), Shape()
    for x, z, high, wide in ((0, -.3, 2.3, .62), (-.95, .2, 1.6, .42), (.95, .2, 1.6, .42)):
        walls.lathe((x, 0, z), lambda t, _, h=high, w=wide: (w, h * (1 - t)), rows=1, columns=28)
        roofs.lathe((x, high, z), lambda t, _, w=wide: (w * 1.25 * t + .001, w * 2.1 * (1 - t)), rows=4, columns=28)
    gate = pillow(((0, .55, .32), (.95, .55, .25)))
    return [(walls, SNOW, "#8aa6d8"), (gate, SNOW, "#8aa6d8"), (roofs, SKY, "#2356a8"), (balls(((0, .38, .56), (.26, .4, .08))), PLUM, None),
            (balls(((0, 1.6, .32), .13), ((-.95, 1.1, .6), .1), ((.95, 1.1, .6), .1)), GLOW, "#b0650f")]


def balloon():
    """Its knot is at 0."""
    return [(balls(((0, .58, 0), (.44, .52, .44)), rows=14, columns=22), CORAL, "#a8324f"), (turned((.001, .1), (.09, -.02), (.001, -.02)), CORAL, "#a8324f"),
            (balls(((-.17, .78, .34), (.06, .1, .03))), CREAM, "#fff7eb")]


def cap():
    """For the flight, with a propeller."""
    return [(balls(((0, .02, 0), (.2, .17, .2)), rows=10, columns=20), SKY, "#2356a8"), (turned((.215, .05), (.215, -.01)), CREAM, "#2356a8"),
            (balls(((.12, .235, 0), (.115, .018, .045)), ((-.12, .235, 0), (.115, .018, .045))), CORAL, "#a8324f"), (balls(((0, .225, 0), .04)), GOLD, "#8a4a12")]


def write(name, parts, light=(1, 1, 1), order=0):
    write_model(FOLDER / f"_models/{name}.glb", lit(parts, light), LINE, order=order)


# ---- Blocks. What the clouds hide, opens later

def thing(name, template, angle, away, size=1, high=0, **more):
    return {"name": name, "template": template, "Transform": {"position": at(angle, away, high), "rotation": [0, round(angle, 1), 0], "scale": [size] * 3}, **more}


def spots(angles, away):
    return [{"name": str(i), "Transform": {"position": at(angle, away)}} for i, angle in enumerate(angles)]


LITTLE = [toadstool, shell, toadstool, sapling]
PLANTS = [(tree, tree, flag), (palm, palm, post_with_balloon), (mushroom, mushroom, lamp), (pine, pine, snowman)]


def planted(make, angle, away, size):
    """In the ground's own model, where the light and the outline of all are drawn in one go."""
    (x, y, z), a = at(angle, away), math.radians(angle)

    def turn(p):
        return p[0] * math.cos(a) - p[2] * math.sin(a), p[1], p[2] * math.cos(a) + p[0] * math.sin(a)
    for shape, color, line in make(1.3):
        yield shape.onto(lambda p: tuple(b + size * c for b, c in zip((x, y, -z), turn(p))), turn), color, line


def plants(number):
    """Of each area."""
    dice, little = random.Random(40 + number), random.Random(90 + number)
    previous = 0
    for area in range(3):
        parts = []
        for i in range(9):
            angle = AREA * area + AREA * (i + dice.uniform(.15, .85)) / 9
            plant = PLANTS[number][i % 3]
            if plant == snowman:
                angle = min(angle, QUARTER - 9)  # else half of him stands in the next landscape
            away = dice.uniform(11.4, 13.2) if i % 3 == 2 else dice.uniform(12.5, 19)
            if number == 1 and away > 13:
                away = dice.uniform(11.2, 13)
            if plant == tree and i % 3 == 0:
                away = max(away, previous + 1)  # behind the flag that waves towards it
            previous = away
            parts += planted(plant, angle, away, dice.uniform(.75, 1.25))
        for i in range(4):  # before the path, where keys leave room
            angle, away = AREA * area + AREA * (i + little.uniform(.3, .7)) / 4, (7.3, 5.9)[i % 2] + little.uniform(-.2, .2)
            for size, beside, before in ((.2, 0, 0), (.15, 1.7, .2), (.11, -1.4, .15)):
                parts += planted(LITTLE[number], angle + beside, away - before, size * little.uniform(.9, 1.15))
        yield parts


def block(number, time):
    dice, things = random.Random(60 + number), []
    for area in range(3):
        for i, (beside, away, high) in enumerate(((-2, 11.5, 1.9), (4.6, 12, 2.1))):  # between the visitors, and left of the keys
            things.append(thing(f"Mark{'AB'[i]}_{area}", "ring_mark", AREA * (area + .5) + beside + dice.uniform(-.8, .8), away, 1, high))
        if number + area:  # over the whole area, until the one before it is done
            things.append({"name": f"Clouds_{3 * number + area - 1}", "template": "ring_clouds", "Transform": {"rotation": [0, AREA * area + 17, 0]}})
    things.append(thing("Sight", f"{SIGHTS[number]}_{time}", 47, 14.5, 1.25))
    middles = [AREA * (area + .5) for area in range(3)]
    return {"EventTop10012RoundBGBlock": {"obj": "Things", "progressCharaRoot": "Stay", "guestCharaRoot": "Guests"}, "children": [
        {"name": "Ground", "template": f"ring_ground_{number}_{time}"},
        {"name": "Things", "children": things}, {"name": "Stay", "children": spots([angle + 7 for angle in middles], 10.6)},
        {"name": "Guests", "children": spots([middles[1] - 11], 10.8)}]}


for time, light in TIMES.items():
    for number in range(4):
        areas = divided(lit(ground(number), light), 3, lambda p: min(1, max(0, math.degrees(math.atan2(p[0], -p[2])) / QUARTER)))
        write_nodes(FOLDER / f"_models/ring_ground_{number}_{time}.glb", [(f"Area{i}", (0, 0, 0), area + lit(grown, light), GROUND) for i, (area, grown) in enumerate(zip(areas, plants(number)))], LINE)
        text = json.dumps(block(number, time)).replace('{"name"', '\n    {"name"')
        (FOLDER / f"ring_block_{number}_{time}.json").write_text("// Written by art/models/ring.py.\n" + text + "\n")
    for make in windmill, lighthouse, house, castle:
        write(f"ring_{make.__name__}_{time}", make(), light, GROUND)
write("ring_balloon", balloon())
write("ring_cap", cap())
