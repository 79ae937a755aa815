#!/usr/bin/env python3
"""Writes the lamp of the photo studio. It shines upwards, and its ray grows with the light."""
import pathlib

from shapes import balls, turned, write_nodes

lamp = [(turned((.4, .18), (.43, .1), (.27, -.38), (.12, -.54), (0, -.56)), (.74, .62, .96), "#553099"), (balls(((0, .12, 0), (.32, .18, .32))), (1, .95, .72), "#b0650f")]
ray = [(turned((0, 3.2), (.8, 2.1), (.34, 2.1), (.34, 0), (0, 0)), (1, .8, .29), "#b0650f")]
write_nodes(pathlib.Path(__file__).resolve().parents[2] / "bundles/photostudio/light_lamp.glb", [("Lamp", (0, 0, 0), lamp), ("Ray", (0, .26, 0), ray)], .05)
