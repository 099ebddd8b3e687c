using Ardo.Combat;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>
/// An area of the map with its own sky, light and weather. Its coordinates are in units of 100 metres, counted from the map's corner at x = −50, z = 50.
/// </summary>
public sealed class MapToolEnviZoneParam : MapToolBaseParam
{
    const float CORNER = 50, UNIT = 100, ABOVE = 0.4f;

    public string EnviName { get; private set; } = "";

    public int EnviMetaId { get; private set; }

    public Vector2 BeginPosition { get; private set; }

    public Vector2 EndPosition { get; private set; } = Vector2.One;

    public Color Color { get; private set; } = Color.White;

    public float Height { get; private set; }

    public void SetEnvironmentName(string name) => EnviName = name;

    public void SetBeginPosition(float x, float y) => BeginPosition = new(x, y);

    public void SetEndPosition(float x, float y) => EndPosition = new(x, y);

    public void Save(ref MapEnvironmentInfo.Data data, EnvironmentInfo info) =>
        data = data with { EnviInfo = info, EnvironmentMetaId = EnviMetaId, BeginPosition = BeginPosition, EndPosition = EndPosition };

    public void Load(MapEnvironmentInfo.Data data)
    {
        (EnviMetaId, BeginPosition, EndPosition) = (data.EnvironmentMetaId, data.BeginPosition, data.EndPosition);
        SetDefault();
    }

    /// <summary>Sets a random colour, so that neighbouring areas can be told apart.</summary>
    public void SetDefault() => (Color, Height) = (new(Channel(), Channel(), Channel()), 2);

    /// <summary>Draws a coloured wall along each side, slightly inside the border, because the neighbouring area's wall stands on the other side.</summary>
    public override void DrawGizmos()
    {
        foreach (Node side in Node.Children.ToArray()) side.Destroy(now: true);
        if (!isShowByMapTool || !isFilterOption) return;
        (Vector2 begin, Vector2 end) = (Place(BeginPosition), Place(EndPosition));
        Vector2 from = Vector2.Min(begin, end) + new Vector2(ABOVE), to = Vector2.Max(begin, end) - new Vector2(ABOVE),
            middle = (from + to) / 2, size = to - from;
        Side(new(middle.X, from.Y), new(size.X, ABOVE));
        Side(new(middle.X, to.Y), new(size.X, ABOVE));
        Side(new(from.X, middle.Y), new(ABOVE, size.Y));
        Side(new(to.X, middle.Y), new(ABOVE, size.Y));
    }

    static float Channel() => App.Random.Next(255) / 255f;

    static Vector2 Place(Vector2 position) => new(position.X * UNIT - CORNER, CORNER - position.Y * UNIT);

    void Side(Vector2 middle, Vector2 size)
    {
        Node side = new("side", Node) { Position = new(middle.X, Node.Position.Y + Height / 2, middle.Y), LocalScale = new(size.X, Height, size.Y) };
        MeshRenderer renderer = side.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material, renderer.CastsShadow) = (SkillGuideMeshes.Cube(), new("shade"), false);
        renderer.Material.Set("_Color", Color with { A = 0.5f });
    }
}
