"""What tells each pomm from the others in the round: the shapes on its body, and their colours on its skin.

Places are those of its flat picture, where the body is a circle of radius 50 around (64, 70), and sizes too.
"""
import math
from collections.abc import Callable
from dataclasses import dataclass

from shapes import FEET, FIRST, SECOND, THIRD, Shape, cross, curve, unit

UNIT = .009


def at(x, y, z=0):
    """A place of the picture, seen from the joint on top of the body. Behind it, z is less than 0."""
    return (x - 64) * UNIT, (70 - y) * UNIT - .44, z * UNIT


def path(*points):
    return curve(*(at(*point) for point in points))


def swell(first, middle, last):
    """A thickness that changes along the way."""
    return lambda t: UNIT * (first * (1 - t) ** 2 + 2 * middle * t * (1 - t) + last * t * t)


def sides(x):
    """The same on the left and on the right."""
    return x, 128 - x


CENTER = at(64, 70)


def cap(width, height, edge=lambda around: 1, down=1):
    """A part of a ball, from its top down to the edge."""
    def profile(t, around):
        angle = math.pi / 2 * t * down * edge(around)
        return width * UNIT * math.sin(angle) + .001, height * UNIT * math.cos(angle)
    return profile


def spot(s, center, size, x, y, radius, points=0):
    """Painted on a ball of that width and height, where the picture has it: round, or a star."""
    toward = (x - 64 - (center[0] / UNIT)) / size[0], ((70 - y) * UNIT - .44 - center[1]) / UNIT / size[1]
    middle = (*toward, math.sqrt(max(0, 1 - toward[0] ** 2 - toward[1] ** 2)))
    aside = unit(cross((0, 1, 0), middle))
    above = cross(middle, aside)

    def corner(out, around):
        a = 2 * math.pi * around
        r = out * radius / size[0] * (1 - .5 * abs((around * points) % 1 * 2 - 1) if points else 1)
        n = unit([m + r * (math.sin(a) * p + math.cos(a) * q) for m, p, q in zip(middle, aside, above)])
        ball = [w * UNIT for w in (size[0], size[1], size[0])]
        return [c + 1.012 * w * x for c, w, x in zip(center, ball, n)], [x / w for x, w in zip(n, ball)], SECOND, ()
    s.grid(2, 20 if points else 12, corner)


# ---- Those of the first days

def star(s):
    s.tube(path((64, 26), (64, 12)), .018)
    def corner(front, around):
        a = 2 * math.pi * around
        r = .14 * (.72 + .28 * math.sin(5 * a)) * math.sin(math.pi * front) ** .7
        z = .055 * math.cos(math.pi * front)
        return [r * math.cos(a), .18 + r * math.sin(a), z], [r * math.cos(a), r * math.sin(a), 3 * z], FIRST, ()
    s.grid(6, 40, corner)


def crown(s):
    for x, y, r in ((-.13, .03, .075), (.13, .03, .075), (0, .08, .095)):
        s.ball((x, y, 0), r, rows=8, columns=12)


def curl(s):
    def around(t):
        if t < .3:  # out of the head
            return .01 - .05 * (t / .3) ** 2, -.05 + .19 * t / .3, 0
        a, r = math.pi - 5.2 * (t - .3) / .7, .1 - .065 * (t - .3) / .7
        return .06 + r * math.cos(a), .14 + r * math.sin(a), 0
    s.tube(around, lambda t: .046 - .016 * t, rows=16)
    s.ball(around(1), .034)


def drop(s):
    s.tube(lambda t: (.09 * t * t, -.05 + .29 * t, 0), lambda t: .125 * (1 - t ** 1.6) + .002, rows=8, columns=14)


def leaf(s):
    for side in (-1, 1):
        s.tube(lambda t: (side * .24 * t, .02 + .13 * math.sin(t * 2), 0),
               lambda t: .012 + .055 * math.sin(math.pi * t ** .8), rows=10)


# ---- Of the town

def bunny(s):
    for ear in ((42, 36), (28, 14), (34, -8)), ((84, 34), (92, -8), (112, -4), (118, 26)):
        s.tube(path(*ear), swell(6, 17, 2), rows=9, columns=10, flat=.6)
        s.tube(path(*((x, y, 5) for x, y in ear)), swell(0, 11, 0), SECOND, 9, 8, .35)
    s.ball(at(64, 96, -48), .1, (), SECOND)


def kitty(s):
    s.tube(path((64, 98, -44), (96, 108, -84), (110, 74, -74), (92, 56, -72)), swell(5, 6, 4), rows=9, columns=7)
    s.ball(at(92, 56, -72), .04)
    for x, tip, color in (37, 23, FIRST), (91, 105, SECOND):
        s.tube(path((x, 42), (tip, 2)), swell(21, 13, .2), color, 4, 12, .5)
        s.tube(path((x - (x - tip) * .1, 34, 7), (tip + (x - tip) * .12, 9, 4)), swell(10, 6, .2), THIRD, 3, 10, .25)


def panda(s):
    for x in sides(26):
        s.ball(at(x, 30), (.14, .14, .09), rows=8, columns=14)
    s.ball(at(64, 98, -46), .08)


WOOL = [(21, 93, 12), (16, 69, 12), (23, 43, 14), (42, 23, 14)]


def lamb(s):
    s.ball(at(64, 65, -9), .475, rows=7, columns=12)
    for x, y, r in [*WOOL, *((128 - x, y, r) for x, y, r in WOOL), (64, 16, 14)]:
        s.ball(at(x, y), r * UNIT, rows=4, columns=11)
    for x in 44, 64, 84:
        s.ball(at(x, 30 + abs(x - 64) * .15, 28), .11, rows=4, columns=11)
    for x, y in (64, 66), (33, 46), (95, 46), (38, 90), (90, 90), (64, 34):  # its back
        s.ball(at(x, y, -9 - math.sqrt(47 ** 2 - (x - 64) ** 2 - (y - 65) ** 2)), .15, rows=4, columns=9)


def chick(s):
    zigzag = lambda around: 1 + .14 * abs((around * 11) % 1 * 2 - 1)
    s.lathe(CENTER, cap(53, 55, zigzag, .68), rows=5, columns=44)
    for x, y, r in (60, 22, 4), (86, 32, 5), (73, 39, 3), (36, 40, 3.5):
        spot(s, CENTER, (53, 55), x, y, r)


def daisy(s):
    for i in range(-4, 5):  # none where it stands
        a = 2 * math.pi * i / 10 + math.pi / 2
        way = math.cos(a), math.sin(a)
        petal = path(*((64 + r * way[0], 70 - r * way[1], 4) for r in (36, 62)))
        s.tube(petal, lambda t: .15 * abs(math.sin(math.pi * t)) ** .5 + .001, rows=8, columns=10, flat=.75)


# ---- Of the forest

def mushroom(s):
    dome, hat = cap(61, 46), at(64, 48)
    def profile(t, around):
        return dome(t / .8, around) if t < .8 else (UNIT * (61 - 110 * (t - .8)), -UNIT * 40 * (t - .8))
    s.lathe(hat, profile, rows=7, columns=20)
    for x, y, r in (62, 19, 10), (30, 33, 8), (96, 31, 9), (64, 41, 5), (112, 43, 5):
        spot(s, hat, (61, 46), x, y, r)


def hedgehog(s):
    for angle, first, count in (82, -32, 12), (112, -24, 10), (145, 0, 6), (178, 0, 1):
        for i in range(count):
            a = math.radians(first + (180 - 2 * first) * i / max(1, count - 1))
            t = math.radians(angle)
            n = (math.sin(t) * math.cos(a), math.sin(t) * math.sin(a), math.cos(t))
            foot, tip = ([c + r * x for c, x in zip(CENTER, n)] for r in (.42, .6))
            s.cone(foot, tip, .1, FEET, 6)


def deer(s):
    for side in (-1, 1):
        for branch in ((16, 26), (34, 24), (38, 3)), ((28, 20), (42, 20), (45, 12)):
            s.tube(path(*((64 + side * x, y) for x, y in branch)), swell(4.5, 4.5, 1.5), rows=5, columns=7)
        s.ball(at(64 + side * 53, 47), (.1, .075, .05), (), SECOND)
    s.ball(at(64, 94, -49), (.06, .09, .06))


def pumpkin(s):
    s.tube(path((62, 26), (62, 12), (52, 6)), swell(9, 6, 7.5), rows=5, columns=9)
    s.ball(at(52.5, 6.5), .06)
    def tendril(t):
        a = -2.6 + 6.5 * t
        r = 11 - 6 * t
        return at(86 + r * math.cos(a), 15 - r * math.sin(a) - 2 * t, 2)
    s.tube(path((68, 24), (72, 14), (76.6, 20.7)), .022, columns=6)
    s.tube(tendril, .022, rows=12, columns=6)


def bee(s):
    for x, tip in (52, 36), (76, 92):
        s.tube(path((x, 26), (x, 12), (tip, 10)), .022, rows=5, columns=6)
        s.ball(at(tip, 9), .06, (), SECOND)
    for first in 47, 120:  # degrees from the top, where a stripe begins
        def stripe(down, around):
            angle = math.radians(first + 15 * down)
            return .456 * math.sin(angle), .456 * math.cos(angle)
        s.lathe(CENTER, stripe, rows=2, columns=28)
    for side in (-1, 1):
        s.tube(path((64 + side * 36, 62, -30), (64 + side * 66, 40, -42)), swell(3, 26, 2), THIRD, 6, 10, .3)


def dragon(s):
    for side in (-1, 1):
        s.tube(path((64 + side * 25, 32), (64 + side * 46, 24), (64 + side * 44, 3)), swell(10, 7, .2), rows=5, columns=9)
        s.tube(path((64 + side * 22, 74, -40), (64 + side * 50, 70, -56), (64 + side * 62, 42, -58)), swell(5, 17, 1), SECOND, 6, 8, .3)
    s.tube(path((64, 94, -36), (64, 112, -80), (64, 84, -100)), swell(17, 8, .2), FEET, 6, 9)
    for y, z, r in (24, 0, 13), (30, -32, 12), (52, -50, 10):
        foot = at(64, y + 6, z)
        s.cone(foot, [f + .19 * (f - c) / .45 for f, c in zip(foot, CENTER)], r * UNIT, SECOND, 8)


# ---- Of the bay

def penguin(s):
    band = lambda t: (-.475 * math.cos(math.pi * t), CENTER[1] + .475 * math.sin(math.pi * t), 0)
    s.tube(band, .035, rows=16, columns=7)
    for side in (-1, 1):
        s.ball((side * .45, CENTER[1] + .13, 0), (.085, .14, .14), rows=8, columns=12)


def snowy(s):
    s.lathe(at(64, 42), cap(43, 33), rows=5, columns=20)
    edge = lambda t: (.385 * math.cos(2 * math.pi * t), at(0, 41)[1], .385 * math.sin(2 * math.pi * t))
    s.tube(edge, .07, SECOND, 24, 8)
    s.ball(at(64, 9), .095, (), SECOND, 7, 10)


def whale(s):
    for side in (-1, 1):
        s.tube(path((64, 24), (64 + side, 2), (64 + side * 26, 0), (64 + side * 27, 17)), swell(4, 4, 5), rows=8, columns=8)
        s.ball(at(64 + side * 27, 17), .045, rows=5, columns=8)


def moon(s):
    s.lathe(at(64, 44), cap(52, 42), rows=6, columns=22)
    s.tube(path((76, 22), (114, 0), (119, 40)), swell(16, 14, 2), rows=7, columns=10)
    s.ball(at(118, 43), .085, (), SECOND, 7, 10)
    for x, y, r, points in (46, 21, 9, 5), (72, 16, 2.5, 0), (84, 29, 3, 0), (64, 33, 2.2, 0):
        spot(s, at(64, 44), (52, 42), x, y, r, points)


# ---- Who never plays along

def clerk(s):
    def hat(t, around):
        return (UNIT * (27 + 2 * t) if t > .12 else UNIT * 27 * t / .12 + .001), UNIT * 21 * (1 - t)
    s.lathe(at(68, 24), hat, rows=7, columns=20)
    band = lambda t: (at(68, 0)[0] + UNIT * 29.5 * math.cos(2 * math.pi * t), at(0, 22)[1], UNIT * 29.5 * math.sin(2 * math.pi * t))
    s.tube(band, .03, SECOND, 22, 7)
    s.ball(at(68, 2), .05, (), SECOND, 6, 10)
    for x in sides(50):
        s.ball(at(x, 104, 40), (.12, .085, .05), (), FIRST, 7, 10)
    s.ball(at(64, 104, 43), .05, (), SECOND, 6, 8)


@dataclass
class Wear:
    make: Callable[[Shape], None]
    colors: tuple[str, ...]  # of its shapes: FIRST, SECOND and THIRD
    line: str = ""           # around them, unless it is that of the body
    feet: str = ""           # and hands, unless they are a deeper tone of the body
    has_belly: bool = True


CAST = {
    "plum": Wear(star, ("#FFE27A",), "#b0650f"),
    "sun": Wear(crown, ("#FFC740",)),
    "mint": Wear(curl, ("#4DC78C",)),
    "sky": Wear(drop, ("#54ADF5",)),
    "coral": Wear(leaf, ("#8EDB7B",), "#3c8a4c"),

    "bunny": Wear(bunny, ("#FF9CC8", "#FFE0EF")),
    "kitty": Wear(kitty, ("#FFA24E", "#5F4E7C", "#FFC9DD"), has_belly=False),
    "panda": Wear(panda, ("#54446E",), "#382c4e", "#54446E", False),
    "lamb": Wear(lamb, ("#FFFFFF",), feet="#CB976C", has_belly=False),
    "chick": Wear(chick, ("#FFFDF6", "#F3D9B4"), "#96683f", "#FF9A3C"),
    "daisy": Wear(daisy, ("#FFFFFF",), "#a12d6c", "#6AD79A", False),

    "mushroom": Wear(mushroom, ("#F4606C", "#FFF8EA"), "#9c2b45", has_belly=False),
    "hedgehog": Wear(hedgehog, (), has_belly=False),
    "deer": Wear(deer, ("#F0CC9C", "#CB976C")),
    "pumpkin": Wear(pumpkin, ("#8EDB7B",), "#3c8a4c", "#3C8A4C", False),
    "bee": Wear(bee, ("#6B4A52", "#FFD04A", "#D2F1FF"), "#673d22", "#6B4A52", False),
    "dragon": Wear(dragon, ("#FFEFD0", "#FF857F")),

    "penguin": Wear(penguin, ("#FF857F",), "#9c2b45", has_belly=False),
    "snowy": Wear(snowy, ("#6AD79A", "#FFFFFF"), "#17705e", "#6AD79A", False),
    "whale": Wear(whale, ("#D2F1FF",), has_belly=False),
    "moon": Wear(moon, ("#5E69C2", "#FFE27A"), "#262b6b", "#5E69C2", False),

    "clerk": Wear(clerk, ("#D9475C", "#FFD04A"), "#9c2b45"),
}
