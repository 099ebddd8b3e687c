/*
 * Shows one template of the content folder as a scene. Keys walks the source files and turns each
 * path into a key, Find takes the first key that fits a name, and Build loads the asset of that
 * key and copies it under the given node.
 */
namespace Ardo.Gallery;

/// <summary>A single template of the client's content.</summary>
sealed class TemplateScene(string key) : Scene
{
    /// <summary>
    /// Two levels up and then into "content": a content folder of /a/b/c gives /a/content.
    /// </summary>
    static string Sources => Path.Combine(Path.GetDirectoryName(Path.GetDirectoryName(App.ContentFolder))!, "content");

    /// <summary>Returns the path of a template's source file.</summary>
    public static string SourceOf(string key) => Path.Combine(Sources, key.StartsWith("bundle/") ? "" : "builtin", key + ".ui");

    /// <summary>The keys of all templates in the content folder.</summary>
    public static IEnumerable<string> Keys
    {
        get
        {
            foreach (string part in (string[])["builtin", "bundle"])
            {
                string folder = Path.Combine(Sources, part);
                if (!Directory.Exists(folder)) continue;
                foreach (string file in Directory.EnumerateFiles(folder, "*.ui", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                {
                    string key = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
                    // SourceOf picks the folder by this prefix, so the two must agree:
                    // bundle/ui/x.ui becomes "bundle/ui/x", but builtin/ui/x.ui becomes "ui/x".
                    yield return part == "bundle" ? "bundle/" + key : key;
                }
            }
        }
    }

    public override string Name => key;

    /// <summary>
    /// A short name such as "x" fits "ui/x" too. If several keys fit, the first in the order of
    /// Keys wins, so builtin comes before bundle.
    /// </summary>
    public static new Scene? Find(string name) =>
        Keys.FirstOrDefault(key => key.Equals(name, StringComparison.OrdinalIgnoreCase)
            || key.EndsWith("/" + name, StringComparison.OrdinalIgnoreCase)) is { } key ? new TemplateScene(key) : null;

    public override void Build(Node ui)
    {
        if (Directory.Exists(Path.Combine(App.ContentFolder, "patch")))
            foreach (string bundle in Directory.EnumerateFiles(Path.Combine(App.ContentFolder, "patch"), "*.ardo", SearchOption.AllDirectories))
                Bundle.Open(bundle);
        Engine.Assets.Load<Node>(key)?.Copy(ui);
    }
}
