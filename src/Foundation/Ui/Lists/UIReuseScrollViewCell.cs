namespace Ardo.Ui;

/// <summary>Base class of the cells of a UIReuseGrid, which are reused for different items.</summary>
public abstract class UIReuseScrollViewCell : Component
{
    /// <summary>The index of the item that the cell shows.</summary>
    public virtual int Index
    {
        get
        {
            Debug.LogWarning("override me");
            return 0;
        }
    }

    /// <summary>Called once on a new cell.</summary>
    public virtual void Initialize()
    {
    }

    public virtual void Destroy()
    {
    }

    /// <summary>Called every frame.</summary>
    public virtual void Execute(float fElapsed)
    {
    }

    /// <summary>Shows an item.</summary>
    public abstract void UpdateData(IReuseCellData CellData);
}
