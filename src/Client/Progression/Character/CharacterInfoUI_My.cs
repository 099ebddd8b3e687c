using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Progression;

/// <summary>The player's own character page, with buttons to related windows.</summary>
public sealed class CharacterInfoUI_My : UIBase2D, IUIParam<UIEmptyParam>
{
    const int LEVEL = 51797, NOT_THESE_WORDS = 20022, TO_CHARACTERS = 50480, LEAVE = 20920;

    public CharacterStage m_PlayerView = null!;
    public CharacterInfoSetting m_characterInfoSetting = null!;
    public CharacterTitle m_title = null!;
    public CharacterGuildSetting m_characterGuildSetting = null!;
    public CharacterGrowSetting m_characterGrowSetting = null!;
    public CharacterUnionSkillSetting m_characterUnionSkillSetting = null!;
    public CharacterRankSetting m_characterRankSetting = null!;
    public CharacterStatView m_detailInfo = null!;

    /// <summary>The character's name and level above the stats.</summary>
    public Label m_lbDetail = null!;

    public InputField m_customIntroduce = null!;
    public Button m_btnToLobby = null!;

    /// <summary>Root nodes of the main page, of the rankings and of the list of stats.</summary>
    public Node m_objInfo = null!, m_objRank = null!, m_objDetail = null!;

    bool m_bNeedRefresh;

    /// <summary>The introduction as last sent by the server.</summary>
    string m_strIntroduce = "";

    static CharacterInfo Viewed => DataManager.Instance.Access<CharacterInfo>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.ShowMyInforMation;

    public override void Initialize()
    {
        m_customIntroduce.CharacterLimit = ardo_defineConstants.PROFILE_INTRODUCE_MAX;
        On(m_customIntroduce.Left, OnSubmitIntroduce);
        m_btnToLobby.DisabledReason = DataManager.Instance.Access<Data.World>().LeaveRunMessage;
        // The union skill window opens over this page, which stays visible. The skill also changes the combat power.
        On<Message.UnionSkillEquip>(_ =>
        {
            m_characterUnionSkillSetting.Initialize();
            if (!IsHide) StartRoutine(coRefresh());
        });
        On<Message.UnionSkillInfo>(_ => m_characterUnionSkillSetting.Initialize());
    }

    public void Set(UIEmptyParam param)
    {
        OnClickBack();
        m_customIntroduce.Value = m_strIntroduce = "";
        OnRefresh();
        m_PlayerView.Show(static view => view.SetMy(bViewSystemCostume: true, LayerSet: true));
        // The sum of the levels of all characters unlocks union skills. It may have changed since the last zone change.
        NetworkManager.Instance?.cq_unionskill_info();
    }

    public override eBACK_TYPE Back()
    {
        if (m_objInfo.Active) return base.Back();
        OnClickBack();
        return eBACK_TYPE.FALSE;
    }

    protected override void SelfClose()
    {
        SaveInfo();
        base.SelfClose();
    }

    protected override void OnClose()
    {
        base.OnClose();
        m_PlayerView.Release();
        Viewed.Release();
    }

    protected override void OnRefresh()
    {
        if (Viewed.OtherInfo is null) return;
        foreach (ICharacterUISetting part in (ReadOnlySpan<ICharacterUISetting>)[m_characterInfoSetting, m_title, m_characterGuildSetting,
            m_characterGrowSetting, m_characterUnionSkillSetting, m_characterRankSetting])
            part.Initialize();
        m_detailInfo.SetMine();
        m_lbDetail.Text = $"{Label.Escape(Viewed.GetCharUnitName())}  {LocalizeText.Translation(LEVEL, Viewed.GetCharUnitLevel())}";
        // An introduction that the player has just edited must not be overwritten.
        if (m_customIntroduce.Value == m_strIntroduce) m_customIntroduce.Value = Viewed.GetIntroduce();
        m_strIntroduce = Viewed.GetIntroduce();
    }

    /// <summary>Requests the character's data again after another window was open, since the character may have changed there.</summary>
    protected override void OnHide(bool bHide)
    {
        if (!bHide && m_bNeedRefresh) StartRoutine(coRefresh());
        m_bNeedRefresh = bHide;
    }

    static IEnumerator coRefresh()
    {
        yield return null;
        if (UnitManager.Instance?.PC?.p_UnitData is not { } player || NetworkManager.Instance is not { } network) yield break;
        network.cq_zone_other_character_info(player.InstantID, 0);
        network.cq_unionskill_info();
    }

    void View(Node page) => (m_objInfo.Active, m_objRank.Active, m_objDetail.Active) = (page == m_objInfo, page == m_objRank, page == m_objDetail);

    /// <summary>Whether the introduction has no forbidden words. An empty text is allowed, so that the introduction can be deleted.</summary>
    static bool MayStand(string words) => UtilStream.isVaildChat(words, 0) == 0;

    void OnSubmitIntroduce()
    {
        string words = m_customIntroduce.Value.Trim();
        if (!MayStand(words)) MsgBoxUI.Show("", LocalizeText.Translation(NOT_THESE_WORDS));
        m_customIntroduce.Value = MayStand(words) ? words : Viewed.GetIntroduce();
    }

    void SaveInfo()
    {
        string words = m_customIntroduce.Value.Trim();
        if (Viewed.OtherInfo is not null && words != Viewed.GetIntroduce() && MayStand(words))
            NetworkManager.Instance?.cq_zone_update_pc_profile("", words, 0, 0, 0, 0, 0);
    }

    [Bound]
    void OnClickBack() => View(m_objInfo);

    [Bound]
    public void OnClickRankView() => View(m_objRank);

    [Bound]
    public void OnClickDetailView()
    {
        View(m_objDetail);
        m_detailInfo.SetMine();
        m_detailInfo.m_stats.ScrollToStart();
    }

    [Bound]
    void OnClickChangeName() => UIManager.Instance?.Open(eUI_TYPE.NameChangePopup, new ChangeNameParam(ChangeNameType.PC));

    [Bound]
    void OnClickChangeCharacter() => MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(TO_CHARACTERS), LocalizeText.Translation(LEAVE), () =>
    {
        SaveInfo();
        NetworkManager.Instance?.cq_zone_to_lobby();
    });
}
