using Ardo.World;

namespace Ardo.Gallery;

/// <summary>A scene in the 3D world, over which the user interface is drawn.</summary>
public abstract class WorldScene : Scene
{
    public sealed override void Build(Node ui)
    {
        foreach (string bundle in Directory.EnumerateFiles(Path.Combine(App.ContentFolder, "patch"), "*.ardo", SearchOption.AllDirectories))
            Bundle.Open(bundle);
        Camera above = ui.GetBelow<Camera>()!;
        (above.Clear, above.Mask) = (ClearMode.Depth, Layers.Mask("UI"));
        Node world = new("world");
        ui.Add<Owner>().World = world;
        Fill(world);
        Camera camera = world.GetBelow<Camera>() ?? throw new InvalidOperationException($"{Name} has no camera.");
        camera.Mask = ~Layers.Mask("UI");
        camera.Depth = -1;
    }

    /// <summary>Creates the scene's objects below `world`, including a camera.</summary>
    protected abstract void Fill(Node world);

    /// <summary>Loads a zone's map with all of its objects.</summary>
    protected static Node Place(string name, Node world)
    {
        Node place = Engine.Assets.Load<Node>("bundle/scenes/" + name)!.Copy(world);
        if (Engine.Assets.Load<DataAsset>($"bundle/map/{name}/{name}") is not { } data) return place;
        MapObjectInfo info = MapJson.Read<MapObjectInfo>(data.Text)!;
        foreach (MapObjectInfo.Data thing in info.MapDatas)
            thing.Place(Engine.Assets.Load<Node>(info.GetResourcePath(thing.name)!)!.Copy(place));
        return place;
    }

    /// <summary>Loads a unit and plays one of its clips.</summary>
    protected static Node Unit(string key, Node parent, Vector3 place, float yaw, string clip)
    {
        Node unit = Engine.Assets.Load<Node>("bundle/unit/" + key)!.Copy(parent);
        (unit.LocalPosition, unit.LocalAngles) = (place, new(0, yaw, 0));
        unit.Get<ClipPlayer>()?.Play(clip);
        return unit;
    }

    protected static void Look(Node world, Vector3 from, Vector3 at, float lens)
    {
        Camera camera = new Node("camera", world) { Position = from, Forward = at - from }.Add<Camera>();
        (camera.FieldOfView, camera.Near) = (lens, .2f);
    }

    /// <summary>Destroys the world together with the user interface, below which this component sits.</summary>
    sealed class Owner : Component
    {
        [NotCopied]
        public Node? World;

        protected override void OnDestroyed() => World?.Destroy(now: true);
    }
}
