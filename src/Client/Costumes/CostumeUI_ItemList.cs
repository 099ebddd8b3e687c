using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_inventory;
using costume_meta;

namespace Ardo.Costumes;

/// <summary>A list of costumes with tabs for categories and their parts.</summary>
public sealed class CostumeUI_ItemList : CostumeGrid
{
    /// <summary>The tabs of categories for which costumes exist.</summary>
    public RowPool<eCOSTUME_TAB> m_tabGroup = null!;

    public RowPool<eCOSTUME_ONE_TYPE> m_parts = null!;

    static readonly Dictionary<eCOSTUME_TAB, eCOSTUME_ONE_TYPE[]> s_parts = new()
    {
        [eCOSTUME_TAB.WEAPON] = [eCOSTUME_ONE_TYPE.MAINWEAPON_0, eCOSTUME_ONE_TYPE.MAINWEAPON_1],
        [eCOSTUME_TAB.AMOUR] = [eCOSTUME_ONE_TYPE.HELMET, eCOSTUME_ONE_TYPE.ARMOUR, eCOSTUME_ONE_TYPE.SHOES, eCOSTUME_ONE_TYPE.NOT_PARTS],
        [eCOSTUME_TAB.WING] = [eCOSTUME_ONE_TYPE.WING],
        [eCOSTUME_TAB.Chair] = [eCOSTUME_ONE_TYPE.Chair],
    };

    List<CostumeData> m_listData = [];

    /// <summary>Id of the character who wears the costumes; 0 for the player's own. A weapon may belong in different slots for different characters.</summary>
    int m_nCharacter;

    public enum eCOSTUME_TAB
    {
        WEAPON,
        AMOUR,
        WING,
        Chair,
    }

    public enum eCOSTUME_ONE_TYPE
    {
        HELMET,
        ARMOUR,
        SHOES,
        MAINWEAPON_0,
        MAINWEAPON_1,
        WING,
        NOT_PARTS,
        Chair,
        END,
    }

    /// <summary>Returns the equipment part to which a costume belongs for a character. Costumes for the whole body count as a separate part.</summary>
    public static eCOSTUME_ONE_TYPE KindOf(costume_data row, int character) => row.Type != costume_type_e.part ? eCOSTUME_ONE_TYPE.NOT_PARTS
        : CostumeLookups.GetCostumeTypeFromCostumeMeta(row, character) switch
        {
            costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_1 => eCOSTUME_ONE_TYPE.MAINWEAPON_0,
            costume_equip_index_e.COSTUME_MAIN_WEAPON_INDEX_2 => eCOSTUME_ONE_TYPE.MAINWEAPON_1,
            costume_equip_index_e.COSTUME_HELMET_INDEX => eCOSTUME_ONE_TYPE.HELMET,
            costume_equip_index_e.COSTUME_ARMOUR_INDEX => eCOSTUME_ONE_TYPE.ARMOUR,
            costume_equip_index_e.COSTUME_SHOES_INDEX => eCOSTUME_ONE_TYPE.SHOES,
            costume_equip_index_e.COSTUME_WING_INDEX => eCOSTUME_ONE_TYPE.WING,
            costume_equip_index_e.COSTUME_CHAIR_INDEX => eCOSTUME_ONE_TYPE.Chair,
            _ => eCOSTUME_ONE_TYPE.END,
        };

    /// <summary>Replaces the costumes and keeps the selected tab.</summary>
    public void Fill(IEnumerable<CostumeData> data, int character)
    {
        (m_listData, m_nCharacter) = ([.. data], character);
        if (!m_tabGroup.HasChosen)
        {
            HashSet<eCOSTUME_ONE_TYPE> known = [.. MetaTable.Instance.All<costume_data>().Select(row => KindOf(row, character))];
            m_tabGroup.Fill(s_parts.Keys.Where(tab => s_parts[tab].Any(known.Contains)));
            m_tabGroup.Choose(tab => tab == eCOSTUME_TAB.AMOUR);
        }
        else m_tabGroup.Refresh();
        ShowKind();
    }

    protected override void OnCreated()
    {
        m_tabGroup.Chosen.Add(OnChangeTab);
        m_parts.Chosen.Add(_ => ShowKind());
    }

    /// <summary>Selects the first part, or in the closet the first one that has costumes.</summary>
    void OnChangeTab(eCOSTUME_TAB tab)
    {
        eCOSTUME_ONE_TYPE[] parts = s_parts[tab];
        m_parts.Node.Active = parts.Length > 1;
        m_parts.Fill(parts);
        m_parts.Choose(part => m_bShop || m_listData.Exists(data => KindOf(data.First, m_nCharacter) == part));
        if (!m_parts.HasChosen) m_parts.Choose(_ => true);
        ShowKind();
        m_Grid.ScrollToStart();
    }

    /// <summary>Shows the selected part. Badges of new costumes are removed when the window closes.</summary>
    void ShowKind()
    {
        if (!m_bShop && CostumeTabRow.BadgeOf(m_tabGroup.ChosenData) is var badge && BadgeManager.Instance.GetBadgeIds(badge).Count > 0)
            BadgeManager.Instance.ReserveBadge(badge, 0);
        m_Grid.Fill(m_listData.Where(data => KindOf(data.First, m_nCharacter) == m_parts.ChosenData));
    }
}
