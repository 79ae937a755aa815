"""What grows and stands along the ways of several events, in the light of any time of day. A pomm is one unit high."""
import math

from shapes import Shape, balls, tubes, turned

BARK, LEAF, PINE, GOLD, GLOW, SKY, PLUM = (.72, .47, .3), (.36, .78, .5), (.26, .66, .52), (1, .8, .29), (1, .94, .6), (.42, .74, 1), (.74, .62, .96)
CREAM, CORAL = (1, .97, .92), (1, .52, .5)


def lit(parts, light):
    """What glows is as bright at night."""
    return [(shape, color if color == GLOW else tuple(a * b for a, b in zip(color, light)), line) for shape, color, line in parts]


def tree():
    return [(tubes((((0, 0, 0), (.05, .6, 0), (0, 1.1, 0)), .13)), BARK, "#673d22"),
            (balls(((0, 1.55, 0), .62), ((-.42, 1.3, .05), .42), ((.44, 1.32, 0), .4)), LEAF, "#17705e")]


def pine():
    return [(tubes((((0, 0, 0), (0, .5, 0)), .12)), BARK, "#673d22"),
            (turned((.001, 2.3), (.42, 1.6), (.2, 1.58), (.58, 1), (.28, .98), (.72, .38), (.001, .34)), PINE, "#17705e")]


def mushroom():
    return [(turned((.16, .62), (.2, .1), (.26, 0)), CREAM, "#a8324f"), (balls(((0, .68, 0), (.5, .32, .5))), CORAL, "#a8324f"),
            (balls(((0, .9, .24), .1), ((-.28, .8, .26), .08), ((.3, .78, .24), .09)), CREAM, None)]


def lamp():
    return [(turned((.05, 1.9), (.05, .2), (.14, .16), (.2, 0)), PLUM, "#553099"), (balls(((0, 2.1, 0), .26)), GLOW, "#b0650f")]


def flag():
    cloth = Shape()
    cloth.grid(4, 10, lambda v, u: ((.05 + .8 * u, 2.1 - .55 * v * (1 - .5 * u), .07 * math.sin(7 * u)), (0, 0, 1), (.95, .05), ()))
    cloth.grid(4, 10, lambda v, u: ((.05 + .8 * u, 2.1 - .55 * v * (1 - .5 * u), .07 * math.sin(7 * u) - .02), (0, 0, -1), (.95, .05), ()))
    return [(turned((.045, 2.2), (.045, .1), (.12, 0)), CREAM, "#8a72ab"), (cloth, CORAL, None), (balls(((0, 2.24, 0), .09)), GOLD, "#b0650f")]


def balloon():
    return [(tubes((((0, 0, 0), (.1, 1, 0), (0, 1.7, 0)), .015)), CREAM, None), (balls(((0, 2.1, 0), (.34, .42, .34))), SKY, "#2356a8"),
            (balls(((0, 0, 0), .12)), GOLD, "#b0650f")]
