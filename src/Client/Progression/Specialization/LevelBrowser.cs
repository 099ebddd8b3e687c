/*
 * Steps through levels in a circle and reports each displayed level through Changed. Set supplies
 * the current and highest level, and both buttons and Set go through Show, which keeps the labels
 * and m_showLev in step.
 */
using Ardo.Data;

namespace Ardo.Progression;

/// <summary>Lets the player go through all levels from 0 on, and marks the current one.</summary>
public sealed class LevelBrowser : Component
{
    const int LEVEL = 51797, PRESENT = 85811, OTHER = 85812;

    static readonly Color s_other = new(0.8f, 0.74f, 0.56f);

    public Label m_lblLevel = null!, m_lblSelect = null!;
    public Node m_bgSelect = null!;

    int m_curLev, m_showLev, m_maxLev;

    /// <summary>Raised with the displayed level when it has changed.</summary>
    public Signal<int> Changed { get; } = new();

    public void Set(int nCurrent, int nMax)
    {
        (m_curLev, m_maxLev) = (nCurrent, nMax);
        // This raises Changed too, even if the displayed level stays the same.
        Show(nCurrent);
    }

    /// <summary>
    /// Wraps at the end: with a maximum of 5, level 5 is followed by 0.
    /// </summary>
    [Bound]
    void OnClickNext() => Show(m_showLev < m_maxLev ? m_showLev + 1 : 0);

    [Bound]
    void OnClickPrev() => Show(m_showLev > 0 ? m_showLev - 1 : m_maxLev);

    void Show(int nLevel)
    {
        m_showLev = nLevel;
        bool present = nLevel == m_curLev;
        m_bgSelect.Active = present;
        m_lblLevel.Text = LocalizeText.Translation(LEVEL, nLevel);
        m_lblSelect.Text = LocalizeText.Translation(present ? PRESENT : OTHER);
        m_lblLevel.Color = present ? ConfigData.UIColor.PRICE_ABLE : s_other;
        // Raised last, when the labels already show the new level.
        Changed.Invoke(nLevel);
    }
}
