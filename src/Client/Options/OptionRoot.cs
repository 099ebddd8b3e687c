namespace Ardo.Options;

/// <summary>One page of the options: filled when its tab is chosen, kept when it is left.</summary>
public abstract class OptionRoot : Component
{
    /// <summary>The tab that shows it.</summary>
    public abstract SystemOptionUI.eSYSTEM_OPTION Tab { get; }

    public abstract void Initialize();

    public virtual void Refresh()
    {
    }

    /// <summary>Shows what is chosen now.</summary>
    public virtual void SetOption()
    {
    }

    /// <summary>Keeps what the player has chosen.</summary>
    public virtual void SaveOption()
    {
    }
}
