using Ardo.Ui;

namespace Ardo.Options;

/// <summary>A page of the options window. It is filled when its tab is selected and saved when it is left.</summary>
public abstract class OptionRoot : Component
{
    public abstract SystemOptionUI.eSYSTEM_OPTION Tab { get; }

    public abstract void Initialize();

    public virtual void Refresh()
    {
    }

    /// <summary>Sets the controls to the current options.</summary>
    public virtual void SetOption()
    {
    }

    public virtual void SaveOption()
    {
    }

    /// <summary>Handles the back key: closes a popup on the page and returns true, or returns false if there is none, so that the window closes.</summary>
    public virtual bool Back() => false;

    /// <summary>Returns the selected tab; if none is selected, the group's initial one.</summary>
    protected static int TabOf(UIToggleGroup group) => group.SelectedIndex >= 0 ? group.SelectedIndex : Math.Max(0, group.StartIndex);

    /// <summary>Selects a tab without raising its event; -1 selects none.</summary>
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
