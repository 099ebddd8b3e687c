using Ardo.Ui;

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

    /// <summary>Closes what lies over the page; without that the key means the window.</summary>
    public virtual bool Back() => false;

    /// <summary>The tab that is on; the first one when there is none.</summary>
    protected static int TabOf(UIToggleGroup group) => group.SelectedIndex >= 0 ? group.SelectedIndex : Math.Max(0, group.StartIndex);

    /// <summary>Lights a tab without a word to anybody, or none for −1.</summary>
    protected static void Show(UIToggleGroup group, int tab)
    {
        if (tab < 0) group.Uncheck();
        else group.Check(tab, bUseEvent: false);
    }

    protected static int PlaceOf<T>(IReadOnlyList<T> list, T value)
    {
        for (int i = 0; i < list.Count; i++)
            if (EqualityComparer<T>.Default.Equals(list[i], value)) return i;
        return 0;
    }
}
