namespace Ardo.Ui;

/// <summary>A widget whose width and height can be 0.</summary>
public class UIWidgetCustom : Widget
{
    public override int MinWidth => 0;

    public override int MinHeight => 0;

    public int Customwidth { get => Width; set => Width = value; }

    public int Customheight { get => Height; set => Height = value; }
}
