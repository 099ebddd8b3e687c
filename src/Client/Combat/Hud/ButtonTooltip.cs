using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Tooltip of a button that has an icon but no caption.</summary>
public sealed class ButtonTooltip : Component, IHasTooltip
{
    /// <summary>Text ids of the tooltip's title and description; <see cref="m_nHelp"/> may be 0 for none.</summary>
    public int m_nName, m_nHelp;

    public (string Name, string Help) Tooltip => (LocalizeText.Translation(m_nName), m_nHelp == 0 ? "" : LocalizeText.Translation(m_nHelp));
}
