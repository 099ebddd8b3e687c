using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using potential_meta;

namespace Ardo.Items;

/// <summary>Shows a potential of the player with its level.</summary>
public sealed class PotentialRow : Row<potential_data>
{
    const int LEVEL = 78270;

    public Sprite m_sign = null!;
    public Label m_lbLevel = null!;

    /// <summary>Badge that is shown when the player has items to feed the potential.</summary>
    public BadgeComponent m_badge = null!;

    protected override void Show(potential_data potential)
    {
        m_sign.SpriteName = Potentials.IconOf(potential);
        m_badge.Set(BadgeHierarchy.GetBadgeType(potential.Type));
        m_lbLevel.Text = LocalizeText.Translation(LEVEL, Potentials.LevelOf(potential));
    }
}
