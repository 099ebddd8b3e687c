using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ability_meta;

namespace Ardo.Companions;

/// <summary>Shows the bonus for the total level of all pets or of all vehicles, depending on the template.</summary>
public sealed class TotalLevelComponent : Component
{
    const int REACHED = 53063, NEXT = 53064, FROM = 54324;

    public int m_LevelBonusMetaId = TotalLevelGrade.VEHICLE;
    public RowPool<StatLine> m_pAbilityInfoContainer = null!;

    /// <summary>Shown instead of the stats while no grade has been reached.</summary>
    public Label m_lbNone = null!;

    /// <summary>Two lines: the reached grade, and the next one.</summary>
    public Label m_lbName = null!, m_lbValue = null!;

    /// <summary>Combat power of the bonus.</summary>
    public int CombatPower { get; private set; }

    public void SetData(int nTotalLevel)
    {
        TotalLevelGrade? grade = TotalLevelGrade.Of(m_LevelBonusMetaId, nTotalLevel);
        Node.Active = grade is not null;
        if (grade is not { } now) return;
        ability_data? ability = MetaTable.Instance.Get<ability_data>(now.Reached?.Ability_meta_id ?? 0);
        CombatPower = ability?.Combat_power ?? 0;
        m_pAbilityInfoContainer.Fill(AbilityStatLines.Of(ability));
        m_lbNone.Text = now.Reached is null && now.Next is { } first ? LocalizeText.Translation(FROM, first.Total_level) : "";
        (int Text, int Level)[] lines = now.Reached is not { } reached ? []
            : now.Next is { } next ? [(REACHED, reached.Total_level), (NEXT, next.Total_level)] : [(REACHED, reached.Total_level)];
        m_lbName.Text = string.Join('\n', lines.Select(line => LocalizeText.Translation(line.Text)));
        m_lbValue.Text = string.Join('\n', lines.Select(line => line.Level));
    }
}
