using Ardo.World;

namespace Ardo.Content;

/// <summary>Lamplight that falls on a figure of a cut-scene and on nothing else.</summary>
public sealed class FigureLight : Component
{
    public Color m_color = new(2.6f, 1.7f, 0.9f);

    protected override void OnEnabled() => Node.GetAll<Renderer>(below: true, inactive: true).PaintAmbient(m_color);
}
