using static Ardo.Combat.InGameInfoContentManager;

namespace Ardo.Combat;

/// <summary>Base of the classes that add a feature's shortcut buttons below the menu. The subclasses are found by reflection.</summary>
public abstract class FeatureShortCuts : IFeatureService
{
    readonly Dictionary<E_SHORTCUT_BUTTON_TYPE, (Func<bool> Shows, Action Open)> m_buttons = [];

    internal IReadOnlyDictionary<E_SHORTCUT_BUTTON_TYPE, (Func<bool> Shows, Action Open)> Buttons => m_buttons;

    /// <param name="shows">Whether the button is visible now.</param>
    protected void Offers(E_SHORTCUT_BUTTON_TYPE button, Func<bool> shows, Action open) => m_buttons[button] = (shows, open);
}
