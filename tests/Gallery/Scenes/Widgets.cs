namespace Ardo.Gallery.Scenes;

/// <summary>All widgets of the interface in all their states.</summary>
public sealed class Widgets : Scene
{
    public override void Build(Node ui)
    {
        Node all = Read(nameof(Widgets), ui);
        // States that only a player's hand brings about.
        foreach (Button button in all.GetAll<Button>(below: true))
        {
            if (button.Node.Name.StartsWith("hover")) button.SetState(Button.State.Hover, immediate: true);
            if (button.Node.Name.StartsWith("down")) button.SetState(Button.State.Pressed, immediate: true);
        }
    }
}
