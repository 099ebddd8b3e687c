/*
 * Puts a dressed character into the "view" node of a window. Build opens the patch bundles first,
 * because the models are loaded from them, then reads the template and assembles the unit.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>A character's model that is drawn inside a window.</summary>
public sealed class ModelWindow : Scene
{
    public override void Build(Node ui)
    {
        foreach (string bundle in Directory.EnumerateFiles(Path.Combine(App.ContentFolder, "patch"), "*.ardo", SearchOption.AllDirectories))
            Bundle.Open(bundle);
        Node window = Read(nameof(ModelWindow), ui);
        // Both calls to First throw if the template has no widget "window" or no child "view".
        Node view = window.GetAll<Widget>(below: true).First(widget => widget.Node.Name == "window").Node.Children.First(child => child.Name == "view");
        Node unit = Load("prefabs/sorceress_female_ingame", view);
        unit.LocalAngles = new(0, 20, 0);
        foreach (string slot in (ReadOnlySpan<string>)["armour", "helmet", "shoes"])
            foreach (SkinnedRenderer renderer in Load($"{slot}/sorceress_{slot}_1_female/sorceress_{slot}_1_female", unit).GetAll<SkinnedRenderer>(below: true))
                renderer.BindTo(unit);
        unit.Get<ClipPlayer>()?.Play("standing_idle01");
    }

    static Node Load(string key, Node parent) => Engine.Assets.Load<Node>("bundle/unit/pc/sorceress_female/" + key)!.Copy(parent);
}
