using static Ardo.Combat.InGameInfoContentManager;

namespace Ardo.Combat;

/// <summary>The buttons below the menu that belong to a feature; each is found by itself.</summary>
public abstract class FeatureShortCuts : IFeatureService
{
    readonly Dictionary<E_SHORTCUT_BUTTON_TYPE, (Func<bool> Shows, Action Open)> m_buttons = [];

    internal IReadOnlyDictionary<E_SHORTCUT_BUTTON_TYPE, (Func<bool> Shows, Action Open)> Buttons => m_buttons;

    /// <param name="shows">Whether there is something behind it now.</param>
    protected void Offers(E_SHORTCUT_BUTTON_TYPE button, Func<bool> shows, Action open) => m_buttons[button] = (shows, open);
}
