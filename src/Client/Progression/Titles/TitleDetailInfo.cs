using System.Text;
using Ardo.Data;
using ability_meta;
using title_meta;

namespace Ardo.Progression;

/// <summary>All values that the active titles give, title by title.</summary>
public sealed class TitleDetailInfo : Component
{
    const int NONE = 53008;

    public Label m_lCp = null!, m_lStatName = null!, m_lStatValue = null!;

    /// <summary>Shows these titles, whatever it showed before.</summary>
    public void Open(IReadOnlyCollection<int> titles)
    {
        (StringBuilder names, StringBuilder values) = (new(), new());
        int power = 0;
        foreach (int id in titles)
        {
            if (MetaTable.Instance.Get<ability_data>(MetaTable.Instance.Get<title_data>(id)?.Ability_meta_id ?? 0) is not { } ability) continue;
            DataManager.Instance.Access<Stat>().SetAllStatString(ability, names, values);
            power += ability.Combat_power;
        }
        m_lCp.Text = $"{power:#,#0}";
        m_lStatName.Text = names.Length > 0 ? names.ToString() : LocalizeText.Translation(NONE);
        m_lStatValue.Active = names.Length > 0;
        m_lStatValue.Text = values.ToString();
        Node.Active = true;
    }

    [Bound]
    void Close() => Node.Active = false;
}
