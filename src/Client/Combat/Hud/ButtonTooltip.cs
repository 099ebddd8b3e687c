using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>The name of a button that shows only a sign.</summary>
public sealed class ButtonTooltip : Component, IHasTooltip
{
    /// <summary>Captions.</summary>
    public int m_nName, m_nHelp;

    public (string Name, string Help) Tooltip => (LocalizeText.Translation(m_nName), m_nHelp == 0 ? "" : LocalizeText.Translation(m_nHelp));
}
