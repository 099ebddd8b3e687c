namespace Ardo.Engine;

/// <summary>A shape that raycasts and other physics queries find by its node's layer.</summary>
public abstract class Collider : Component
{
    Bounds m_bounds;

    /// <summary>Whether the collider is a trigger: it only reports other colliders that enter or leave it, and queries ignore it.</summary>
    public bool IsTrigger
    {
        get;
        set
        {
            field = value;
            Change();
        }
    }

    /// <summary>The bounding box in world space.</summary>
    public Bounds Bounds
    {
        get
        {
            App.System<Collisions>().UpdateMoved();
            return Runs ? m_bounds : Measure();
        }
    }

    /// <summary>Invoked on a trigger with each collider that starts to touch it.</summary>
    public Signal<Collider> Entered { get; } = new();

    public Signal<Collider> Left { get; } = new();

    /// <summary>The range of grid cells that contain this collider; null if it isn't in the grid.</summary>
    internal (int MinX, int MinZ, int MaxX, int MaxZ)? Cells { get; set; }

    /// <summary>Number of the last query that has checked this collider, so that a query doesn't return it twice.</summary>
    internal int Seen { get; set; }

    internal bool Waiting { get; set; }

    internal List<Collider> Touching { get; } = [];

    internal Bounds Box => m_bounds;

    protected override void OnEnabled() => App.System<Collisions>().Add(this);

    protected override void OnDisabled() => App.System<Collisions>().Remove(this);

    /// <summary>Whether a ray enters the shape from outside within a length; sets the distance to that point. The ray's direction must be normalised.</summary>
    internal abstract bool Raycast(Ray ray, float length, out float distance);

    /// <summary>Returns the point of the solid shape that is closest to the given point. A point inside the shape is returned unchanged.</summary>
    internal abstract Vector3 Closest(Vector3 point);

    internal void Place() => m_bounds = Measure();

    internal virtual Vector2 LightMapUv(Vector3 point) => default;

    private protected abstract Bounds Measure();

    /// <summary>Must be called after each change of the shape.</summary>
    private protected void Change() => App.System<Collisions>().Changed(this);
}
