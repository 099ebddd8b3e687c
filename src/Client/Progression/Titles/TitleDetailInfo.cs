/*
 * Resolves title ids to ability rows through the meta tables and turns those rows into a list of
 * stat names, a matching list of values and a sum of combat power, all rebuilt at each opening.
 */
using System.Text;
using Ardo.Data;
using ability_meta;
using ardo_define;
using title_meta;

namespace Ardo.Progression;

/// <summary>Lists the stats of the active titles, one title after the other, and their total combat power.</summary>
public sealed class TitleDetailInfo : Component
{
    const int NONE = 53008;

    public Label m_lCp = null!, m_lStatName = null!, m_lStatValue = null!;

    /// <summary>Opens the list for these titles.</summary>
    public void Open(IReadOnlyCollection<int> titles)
    {
        // A lookup that yields null is dropped by OfType, so such a title adds neither stats nor
        // power.
        ability_data[] abilities =
            [.. titles.Select(id => MetaTable.Instance.Get<ability_data>(MetaTable.Instance.Get<title_data>(id)?.Ability_meta_id ?? 0)).OfType<ability_data>()];
        (StringBuilder names, StringBuilder values) = (new(), new());
        foreach ((StatType_e type, int value) in abilities.SelectMany(Stat.GetStats))
            DataManager.Instance.Access<Stat>().SetStatStringAppendLine(type, value, names, values);
        m_lCp.Text = UiFormat.Number(abilities.Sum(ability => ability.Combat_power));
        m_lStatName.Text = names.Length > 0 ? names.ToString() : LocalizeText.Translation(NONE);
        // Without stats, the name label alone carries the NONE text.
        m_lStatValue.Active = names.Length > 0;
        m_lStatValue.Text = values.ToString();
        Node.Active = true;
    }

    [Bound]
    void Close() => Node.Active = false;
}
