// Lines that rush from the edges toward the middle of the picture. Each of its pictures has others.
uniform vec4 _LineColor;
uniform float _Picture;

float Chance(float number) {
    return fract(sin(number * 12.9898 + _Picture * 78.233) * 43758.5453);
}

vec4 Paint() {
    const float lines = 90.0;
    vec2 way = (uv - 0.5) * 2.0;
    float turn = atan(way.y, way.x) / 6.2831853 + 0.5;
    float line = floor(turn * lines);
    // Thin at its point, wider toward the edge.
    float begin = 0.6 + 0.45 * Chance(line);
    float width = clamp((length(way) - begin) * 1.4, 0.0, 0.46) * step(0.35, Chance(line + 100.0));
    float share = 1.0 - smoothstep(width * 0.6, width + 0.001, abs(fract(turn * lines) - 0.5));
    return vec4(_LineColor.rgb, 1.0) * color * share * step(0.001, width);
}
