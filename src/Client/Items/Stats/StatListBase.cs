namespace Ardo.Items;

/// <summary>A column of values.</summary>
public abstract class StatListBase : Component
{
    /// <summary>The lines hang below it.</summary>
    public Node m_pivot = null!;

    protected Vector2 m_size;

    public Node PivotTransform => m_pivot;

    public Vector2 Size
    {
        get
        {
            CalculateSize();
            return m_size;
        }
    }

    public float Width => Size.X;

    public float Height => Size.Y;

    public abstract bool IsActive();

    public abstract void CalculateSize();

    public abstract void Refresh();

    /// <summary>Finds out which kinds of values there are.</summary>
    public abstract void RecollectClassifications();
}
