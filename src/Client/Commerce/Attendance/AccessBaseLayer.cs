namespace Ardo.Commerce;

/// <summary>Base of the tabs in the window for attendance rewards.</summary>
public abstract class AccessBaseLayer : Component
{
    /// <summary>Whether the tab has received its data.</summary>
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

    /// <summary>Requests the tab's data from the server.</summary>
    public virtual void UpdateGetList()
    {
    }

    /// <summary>Requests the reward that is available.</summary>
    public virtual void RewardGet()
    {
    }

    /// <summary>Returns whether a reward is available.</summary>
    public virtual bool IsReward() => false;
}
