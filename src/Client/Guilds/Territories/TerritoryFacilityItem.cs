using Ardo.Data;
using Ardo.Ui;
using ardo_define_guild;
using territory_meta;
using unit_meta;

namespace Ardo.Guilds;

/// <summary>A gate or the lamp of a beacon, as good as it is.</summary>
public sealed class TerritoryFacilityItem : Row<TerritoryFacilityItem.FacilityData>
{
    const int LEVEL = 52000210;

    public Label m_lbName = null!, m_lbLevel = null!;

    public readonly record struct FacilityData(facility_info Info, territory_data Row)
    {
        /// <summary>What it is at its present level.</summary>
        public Facility? Now => At(Info.Level);

        /// <summary>None when it doesn't get better.</summary>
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
