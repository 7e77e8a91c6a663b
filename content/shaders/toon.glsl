#pragma passes 2
#pragma depth
// Solid figures in the manner of their drawings: light and shade without anything between, and a bright rim where the
// sky shines past them. uv1 is the normal as the camera sees it. The second pass is the line around them.
uniform vec4 _Outline_Color;

vec4 Paint() {
#if PASS == 1
    return vec4(_Outline_Color.rgb, 1.0) * color.a;
#else
    vec4 paint = color;
#ifdef TEXTURE
    paint *= texture(_MainTex, uv);
#endif
    vec3 normal = vec3(uv1, sqrt(max(1.0 - dot(uv1, uv1), 0.0)));
    float light = smoothstep(0.0, 0.08, dot(normal, vec3(-0.45, 0.35, 0.82)) - 0.18);
    float rim = smoothstep(0.78, 0.84, length(uv1)) * smoothstep(0.3, 0.5, uv1.y);
    vec3 lit = paint.rgb * mix(vec3(0.7, 0.67, 0.84), vec3(1.0), light);
    return vec4(mix(lit, vec3(paint.a), 0.28 * rim * light), paint.a);
#endif
}
