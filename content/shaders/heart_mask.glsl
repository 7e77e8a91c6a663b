// The picture within a heart, or around it; elsewhere a color. Places count from the picture's middle, in its units.
uniform vec4 _UvArea;
uniform vec2 _ImageSize;
uniform vec2 _HeartSize;
uniform vec2 _HeartOffset;
uniform vec4 _HeartColor;
uniform float _Softness;
uniform float _Invert;

vec4 Paint() {
    vec4 full = color;
#ifdef TEXTURE
    full *= texture(_MainTex, uv);
#endif
    vec2 place = ((uv - _UvArea.xy) / _UvArea.zw - 0.5) * _ImageSize - _HeartOffset;
    // A square on its tip, with a half circle on each of the upper edges.
    vec2 p = vec2(abs(place.x), place.y) / max(_HeartSize, vec2(0.001)) * vec2(1.2071, 1.1036) + vec2(0.0, 0.0518);
    float edge = min((p.x + abs(p.y) - 0.5) * 0.7071, length(p - 0.25) - 0.3536);
    float inside = clamp(0.5 - edge * _HeartSize.y / max(_Softness, 1.0), 0.0, 1.0);
    return mix(vec4(_HeartColor.rgb * _HeartColor.a, _HeartColor.a) * full.a, full, mix(inside, 1.0 - inside, _Invert));
}
