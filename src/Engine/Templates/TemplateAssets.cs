using System.Reflection;

namespace Ardo.Engine;

/// <summary>Loads an asset whose type is only known at run time: the type of the field that a template fills.</summary>
static class TemplateAssets
{
    static readonly MethodInfo s_load = typeof(Assets).GetMethod(nameof(Assets.Load))!;

    public static object? Load(Type type, string key) => s_load.MakeGenericMethod(type).Invoke(null, [key]);
}
