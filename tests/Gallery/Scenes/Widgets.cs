namespace Ardo.Gallery.Scenes;

/// <summary>All widgets of the user interface in all their states.</summary>
public sealed class Widgets : Scene
{
    /// <summary>Short enough that the blinking caret of an input field is still visible: it disappears after half a second.</summary>
    public override float Seconds => 0.3f;

    public override void Build(Node ui)
    {
        Node all = Read(nameof(Widgets), ui);
        // Sets the states that otherwise only mouse or keyboard cause.
        foreach (Control control in all.GetAll<Control>(below: true))
        {
            if (control.Node.Name.StartsWith("hover")) control.OnHover(true);
            if (control.Node.Name.StartsWith("down")) ((Button)control).SetState(Button.State.Pressed, immediate: true);
            if (control is Bar { Node.Name: "health" } health) health.Value = 0.74f;
            if (control is InputField { Node.Name: "writing" } field) field.Selected = true;
        }
    }
}
