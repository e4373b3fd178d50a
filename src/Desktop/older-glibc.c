/* glibc 2.38 has new versions of these two. Bound to them, a game that was packed there would start on no older system. */

double older_fmod(double, double);
float older_fmodf(float, float);
__asm__(".symver older_fmod, fmod@GLIBC_2.2.5");
__asm__(".symver older_fmodf, fmodf@GLIBC_2.2.5");

double __wrap_fmod(double x, double y) { return older_fmod(x, y); }
float __wrap_fmodf(float x, float y) { return older_fmodf(x, y); }
