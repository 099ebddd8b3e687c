using Ardo.Data;
using Ardo.Ui;
using ardo_define_guild;
using territory_meta;
using unit_meta;

namespace Ardo.Guilds;

/// <summary>Shows a facility of a territory, which is a gate or the tower, with its level.</summary>
public sealed class TerritoryFacilityItem : Row<TerritoryFacilityItem.FacilityData>
{
    const int LEVEL = 52000210;

    public Label m_lbName = null!, m_lbLevel = null!;

    public readonly record struct FacilityData(facility_info Info, territory_data Row)
    {
        /// <summary>Table row of the facility at its current level.</summary>
        public Facility? Now => At(Info.Level);

        /// <summary>Table row of the facility at the next level; null at the highest level.</summary>
        public Facility? Next => At(Info.Level + 1);

        public unit_data? Unit => MetaTable.Instance.Get<unit_data>(Now?.Unit_meta_id ?? 0);

        Facility? At(int level)
        {
            ardo_define.FacilityType type = Info.Facility_type;
            return Row.M_facilities?.Find(part => part.Type == type && part.Level == level);
        }
    }

    protected override void Show(FacilityData data)
    {
        m_lbName.Text = data.Unit?.Meta_name ?? "";
        m_lbLevel.Text = LocalizeText.Translation(LEVEL, data.Info.Level);
    }
}
