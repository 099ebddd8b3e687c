namespace Ardo.Items;

/// <summary>Base of the lists of stats.</summary>
public abstract class StatListBase : Component
{
    /// <summary>Parent node of the lines.</summary>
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

    /// <summary>Determines which stats the list contains.</summary>
    public abstract void RecollectClassifications();
}
