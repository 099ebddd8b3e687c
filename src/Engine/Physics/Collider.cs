namespace Ardo.Engine;

/// <summary>A shape that rays, spheres and boxes find, on its object's layer.</summary>
public abstract class Collider : Component
{
    Bounds m_bounds;

    /// <summary>Tells of other colliders that come and leave; rays pass through it.</summary>
    public bool IsTrigger
    {
        get;
        set
        {
            field = value;
            Change();
        }
    }

    /// <summary>The box around it in the world.</summary>
    public Bounds Bounds
    {
        get
        {
            App.System<Collisions>().UpdateMoved();
            return Runs ? m_bounds : Measure();
        }
    }

    /// <summary>Another collider touches this trigger since this frame.</summary>
    public Signal<Collider> Entered { get; } = new();

    public Signal<Collider> Left { get; } = new();

    /// <summary>The cells of the grid that know it.</summary>
    internal (int MinX, int MinZ, int MaxX, int MaxZ)? Cells { get; set; }

    /// <summary>The last query that looked at it, so that none sees it twice.</summary>
    internal int Seen { get; set; }

    internal bool Waiting { get; set; }

    internal List<Collider> Touching { get; } = [];

    internal Bounds Box => m_bounds;

    protected override void OnEnabled() => App.System<Collisions>().Add(this);

    protected override void OnDisabled() => App.System<Collisions>().Remove(this);

    /// <summary>The place along a ray of unit direction where it enters the shape from outside.</summary>
    internal abstract bool Raycast(Ray ray, float length, out float distance);

    /// <summary>The point of the solid shape that is nearest to another point, which is that point itself inside.</summary>
    internal abstract Vector3 Closest(Vector3 point);

    internal void Place() => m_bounds = Measure();

    internal virtual Vector2 LightMapUv(Vector3 point) => default;

    private protected abstract Bounds Measure();

    /// <summary>Its shape is another one.</summary>
    private protected void Change() => App.System<Collisions>().Changed(this);
}
