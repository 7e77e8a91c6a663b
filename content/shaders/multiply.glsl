#pragma blend multiply
// Darkens what lies behind: white changes nothing, black makes it black.
vec4 Paint() {
#ifdef TEXTURE
    return texture(_MainTex, uv) * color;
#else
    return color;
#endif
}
