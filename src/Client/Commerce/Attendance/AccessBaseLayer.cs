namespace Ardo.Commerce;

/// <summary>One tab of the presents for those who come back.</summary>
public abstract class AccessBaseLayer : Component
{
    /// <summary>Its data has come at least once.</summary>
    public bool IsUpdateInfo { get; protected set; }

    public virtual void Initialize()
    {
    }

    public virtual void Release()
    {
    }

    public virtual void Refresh()
    {
    }

    /// <summary>Asks for its data.</summary>
    public virtual void UpdateGetList()
    {
    }

    /// <summary>Takes what waits.</summary>
    public virtual void RewardGet()
    {
    }

    /// <summary>Something waits.</summary>
    public virtual bool IsReward() => false;
}
