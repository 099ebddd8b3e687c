using System.Reflection;

namespace Ardo.Engine;

/// <summary>Loads what templates name by key, when the type is only known from the field.</summary>
static class TemplateAssets
{
    static readonly MethodInfo s_load = typeof(Assets).GetMethod(nameof(Assets.Load))!;

    public static object? Load(Type type, string key) => s_load.MakeGenericMethod(type).Invoke(null, [key]);
}
