using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>What one camera shows in one frame, in the order of drawing.</summary>
sealed class CameraView(Camera camera)
{
    /// <summary>The lens in degrees for which the distances of simpler versions hold.</summary>
    const float UsualLens = 40;

    readonly List<DrawItem> _items = [];
    readonly List<ulong> _keys = [];

    public Camera Camera { get; } = camera;
    public Matrix4x4 ViewProjection { get; private set; }
    public IReadOnlyList<DrawItem> Items => _items;

    /// <summary>Below 1 things keep their details for longer.</summary>
    public float DetailScale { get; private set; }

    /// <summary>A narrow lens brings things nearer.</summary>
    public float LensScale { get; private set; }

    /// <summary>Another number for each time something is drawn.</summary>
    public int Pass { get; private set; }

    /// <summary>Finds what the camera sees among all renderers.</summary>
    public void Fill(Stage stage)
    {
        _items.Clear();
        _keys.Clear();
        Pass = stage.NextPass();
        DetailScale = stage.DetailScale;
        LensScale = Camera.Orthographic ? 1 : Camera.FieldOfView / UsualLens;
        ViewProjection = Camera.ViewProjection;
        var frustum = new Frustum(ViewProjection);
        var eye = Camera.Node.Position;
        foreach (var renderer in stage.Renderers)
        {
            int layer = renderer.Node.Layer;
            if ((Camera.Mask & 1 << layer) == 0)
                continue;
            var box = renderer.Bounds;
            float distance = Vector3.Distance((box.Min + box.Max) * .5f, eye);
            if (Camera.LayerDistances[layer] > 0 && distance > Camera.LayerDistances[layer] || !frustum.Sees(box))
                continue;
            renderer.Collect(this, distance);
        }
        CollectionsMarshal.AsSpan(_keys).Sort(CollectionsMarshal.AsSpan(_items));
        foreach (var item in _items)
            item.Renderer.Seen(Camera);
    }

    public void Add(Renderer renderer, Mesh mesh, Material material, float distance)
    {
        var item = new DrawItem(renderer, mesh, material, distance);
        _items.Add(item);
        _keys.Add(item.Key);
    }
}
