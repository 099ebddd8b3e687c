namespace Ardo.Ui;

/// <summary>A row of widgets that are scaled with the width of this node's widget.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UICustomGrid : Component
{
    /// <summary>The width of this node's widget for which <see cref="OriginWidth"/> is valid.</summary>
    public int OriginWidgetWidth;

    public int OriginWidth;
    public int SpaceWidth = 2;
    public List<Widget> list = [];

    public void Execute()
    {
        if (OriginWidgetWidth != 0 && Node.Get<Widget>() is { } own) Reposition((float)own.Width / OriginWidgetWidth);
    }

    public void Reposition(float fRate)
    {
        for (int i = 0; i < list.Count; i++)
        {
            list[i].Width = (int)(OriginWidth * fRate);
            list[i].Node.LocalPosition = list[i].Node.LocalPosition with { X = ((OriginWidth * fRate) + SpaceWidth) * i };
        }
    }

    protected override void Start() => Execute();
}
