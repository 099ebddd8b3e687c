using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>The buff bar of one unit: the party buff of members first, then buffs, then debuffs.</summary>
public class InGameInfoBuff_Base : Component
{
    const float LOOK_TIME = 0.2f;

    public Grid m_grid = null!;
    public IngameBuffItemInfo m_objSlot = null!;

    readonly List<IngameBuffItemInfo> m_itemList = [];

    List<BuffInfo.UnionSkillBuffItem> m_buffList = [];
    BuffInfo.BuffItem? m_partyBuff;
    float m_fLook;

    /// <summary>The unit whose buffs are shown; 0 for none.</summary>
    public int UnitInstanceId { get; private set; }

    public void SetUnitInstanceId(int nInstanceId)
    {
        if (nInstanceId != UnitInstanceId) ClosePopup();
        UnitInstanceId = nInstanceId;
        MakeUnitBuffList();
    }

    public void Reset() => SetUnitInstanceId(0);

    /// <summary>Rebuilds the bar if the unit's buffs have changed.</summary>
    public void MakeUnitBuffList()
    {
        BuffInfo.BuffItem[] now = HasPartyBuff && PartyBuff() is { } party ? [party, .. Buffs()] : [.. Buffs()];
        IReadOnlyList<int> union = UnionSkills;
        if (now.SequenceEqual(m_buffList.Where(entry => entry.AbilityList is null).Select(entry => entry.buffItem))
            && union.SequenceEqual(m_buffList.FirstOrDefault()?.AbilityList ?? [])) return;
        m_buffList = [.. union.Count == 0 ? []
            : new[] { new BuffInfo.UnionSkillBuffItem { AbilityList = [.. union], buffInfo2 = new(), dtEndTime = DateTime.MaxValue } },
            .. now.Select(item => new BuffInfo.UnionSkillBuffItem
        {
            buffItem = item, buffInfo2 = item.buffInfo2, dtEndTime = item.dtEndTime, bDebuff = item.bDebuff, bPassive = item.bPassive,
            bReleaseButton = item.bReleaseButton,
        })];
        IngameBuffItemInfo.Fill(m_itemList, m_objSlot, m_grid, m_buffList, OnClickAction);
        MessageSender.Instance.GameBuffInfoRefreshPopup(m_buffList, UnitInstanceId);
    }

    /// <summary>Ids of the union skills (buffs shared by the characters of an account), which take one icon at the start of the bar.</summary>
    protected virtual IReadOnlyList<int> UnionSkills => [];

    /// <summary>Whether the bar can show the party buff: only for the player and the members of his party.</summary>
    protected virtual bool HasPartyBuff => false;

    protected virtual IEnumerable<BuffInfo.BuffItem> Buffs() => UnitManager.Instance?.GetUnit(UnitInstanceId) is { } unit
        ? unit.p_UnitData.p_BuffInfo.p_dicBuffData.Values.Where(item => !item.bPassive && item.GetRemainTS() > TimeSpan.Zero)
            .OrderBy(item => item.bDebuff)
        : [];

    protected override void OnCreated() => m_objSlot.Node.Active = false;

    protected override void OnDisabled() => ClosePopup();

    protected override void Update()
    {
        m_fLook -= Clock.Delta;
        if (m_fLook > 0 || UnitInstanceId == 0) return;
        m_fLook = LOOK_TIME;
        MakeUnitBuffList();
    }

    /// <summary>
    /// Returns the party buff; its level is the number of other party members who are online. Null in dungeons, or if no other member is online.
    /// </summary>
    BuffInfo.BuffItem? PartyBuff()
    {
        Party party = DataManager.Instance.Access<Party>();
        int meta = ConfigManager.Instance.config.party_buff, others = party.IsParty ? party.GetLoginPartyUserCount(exceptMe: false) - 1 : 0;
        if (meta == 0 || others < 1 || !DataManager.Instance.Access<Data.World>().IsFieldOrTown) return m_partyBuff = null;
        if (m_partyBuff?.buffInfo2.Buff_level != others)
            m_partyBuff = new()
            {
                buffInfo2 = new() { Buff_meta_id = meta, Buff_level = (short)others, Instant_id = UnitInstanceId },
                dtEndTime = DateTime.MaxValue, bPassive = true,
            };
        return m_partyBuff;
    }

    void OnClickAction(int nMetaId, int nLevel, List<int>? unionSkills)
    {
        if (UIManager.Instance is not { } ui || ui.IsOpenUI(eUI_TYPE.BuffInfoPopup)) return;
        InGameBuffUI? popup = ui.Open<InGameBuffUI, InGameBuffUI.InGameBuffParam>(eUI_TYPE.BuffInfoPopup, new(UnitInstanceId, m_buffList));
        popup?.ShowBuffInfo(nMetaId, nLevel, unionSkills);
        if (UiCamera.Touch is { } touch) popup?.SetPosition(touch.Position);
    }

    void ClosePopup()
    {
        if (UIManager.Instance?.Get<InGameBuffUI>(eUI_TYPE.BuffInfoPopup)?.UnitInstanceId == UnitInstanceId)
            UIManager.Instance.Close(eUI_TYPE.BuffInfoPopup);
    }
}
