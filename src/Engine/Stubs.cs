/*
 * Throws NotImplementedException from a generic method whose type the caller picks.
 */
namespace Ardo.Engine;

static class X { public static T N<T>() => throw new NotImplementedException(); }
