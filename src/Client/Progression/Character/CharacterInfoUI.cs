/*
 * Runs the window for another player, whose data comes from the shared CharacterInfo model. Set
 * picks the first tab and calls OnRefresh, which lets the parts read the model themselves through
 * ICharacterUISetting and then sets the stats and buttons. The 3D view is set up only when the
 * character's id differs from m_lShown. OnClose releases the view and the model and resets that
 * id, so the next opening starts afresh.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Social;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_inventory;
using unit_meta;

namespace Ardo.Progression;

/// <summary>Shows another player's character with equipment, costumes, stats and growth.</summary>
public sealed partial class CharacterInfoUI : UIBaseMenuCommon, IUIParam<UIEmptyParam>
{
    public UIToggleGroup m_tgGroup = null!;
    public CharacterStage m_PlayerView = null!;

    /// <summary>Parts of the pages: equipment or costumes around the model, and information or growth beside it.</summary>
    public List<Node> m_objTop = [], m_objSub = [];

    public CharacterStatView m_StatView = null!;
    public CharacterInfoSetting m_characterInfoSetting = null!;
    public CharacterTitle m_title = null!;
    public CharacterGuildSetting m_characterGuildSetting = null!;
    public CharacterGrowSetting m_characterGrowSetting = null!;
    public CharacterCostumeSetting m_characterCostumeSetting = null!;
    public CharacterRankSetting m_characterRankSetting = null!;
    public CharacterEquipView m_EquipView = null!;

    /// <summary>Id of the character whose model is shown.</summary>
    long m_lShown;

    enum eINFO_TAB_TYPE
    {
        eBaseInfo,
        eCostume,
        eGrowth,
    }

    static CharacterInfo Viewed => DataManager.Instance.Access<CharacterInfo>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.ShowInforMation;

    public override void Initialize()
    {
        m_tgGroup.SetEvent(OnChangeToggle);
        InitializeSocial();
    }

    public void Set(UIEmptyParam param)
    {
        // Opens on the base page, whichever tab was used last.
        m_tgGroup.ForceCheck((int)eINFO_TAB_TYPE.eBaseInfo);
        OnRefresh();
    }

    /// <summary>The back key closes open item details first.</summary>
    public override eBACK_TYPE Back()
    {
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.ItemDetail_Equip) != true) return base.Back();
        ItemDetail.Close();
        return eBACK_TYPE.FALSE;
    }

    protected override void OnClose()
    {
        ItemDetail.Close();
        base.OnClose();
        m_PlayerView.Release();
        // The view was just released. With 0 here, the next OnRefresh sets it up again, even for
        // the same character.
        m_lShown = 0;
        Viewed.Release();
    }

    /// <summary>Updates all parts, because the data may now be about another character.</summary>
    protected override void OnRefresh()
    {
        // Without data the parts keep what they show, and m_lShown stays unchanged.
        if (Viewed.OtherInfo is null) return;
        foreach (ICharacterUISetting part in (ReadOnlySpan<ICharacterUISetting>)[m_characterInfoSetting, m_title, m_characterGuildSetting,
            m_characterGrowSetting, m_characterCostumeSetting, m_characterRankSetting, m_EquipView])
            part.Initialize();
        m_StatView.SetOther();
        // Set on each refresh, before the id check below, so a changed reason also shows while the
        // same character is viewed.
        m_btnFriend.DisabledReason = CommunityManager.FriendRequestProblem(Viewed.GetOtherDbId());
        // A refresh for the same id ends here: it neither sets up the model again nor enables the
        // chat button.
        if (m_lShown == Viewed.GetOtherDbId()) return;
        m_btnOpenChat.isEnabled = true;
        m_lShown = Viewed.GetOtherDbId();
        OnSetPlayerView();
    }

    /// <summary>Returns the appearance of the viewed character; null if its unit is unknown.</summary>
    public static PlayerView.Param? GetLook()
    {
        if (Viewed.OtherInfo is not { } info || MetaTable.Instance.Get<unit_data>(Viewed.GetStat(SyncVar.UNIT_META_ID)) is not { } row) return null;
        // The costumes below are worked out from this gear, so it has to be built first; both then
        // go into the look.
        List<Equip_Item_Info2> gear = PlayerView.MakeEquipList(info.Equipinfo2 ?? new(), info.Items ?? []);
        UnitData.CostumeEquipInfo clothes = UnitData.CostumeEquipInfo.GetCostumeEquipInfo(info.Equip_costume, row.Unit_ex_meta_id, gear,
            info.Default_equip_items, bMyCharacter: true);
        return PlayerView.Param.Of(
            row.Unit_ex_meta_id, Viewed.GetStat(SyncVar.PC_HAIR_COLOR_INDEX), Viewed.GetStat(SyncVar.PC_EYE_COLOR_INDEX),
            Viewed.GetStat(SyncVar.PC_SKIN_COLOR_INDEX),
            gear, clothes, "", bViewChair: false, bLayerSet: true, bUseSystemCostume: false);
    }

    void OnSetPlayerView()
    {
        // Without a look, the view isn't touched.
        if (GetLook() is { } look) m_PlayerView.Show(view => view.Set(look));
    }

    void OnChangeToggle(int nIndex, bool bValue)
    {
        // The tab that is switched off is ignored; only the one switched on decides the pages.
        if (!bValue) return;
        ItemDetail.Close();
        // Each pair shows exactly one node: eBaseInfo gives top 0 and sub 0, eCostume top 1 and
        // sub 0, eGrowth top 0 and sub 1.
        eINFO_TAB_TYPE tab = (eINFO_TAB_TYPE)nIndex;
        (m_objTop[0].Active, m_objTop[1].Active) = (tab != eINFO_TAB_TYPE.eCostume, tab == eINFO_TAB_TYPE.eCostume);
        (m_objSub[0].Active, m_objSub[1].Active) = (tab != eINFO_TAB_TYPE.eGrowth, tab == eINFO_TAB_TYPE.eGrowth);
    }
}
