using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Progression;

/// <summary>The player's own page: who he is, how far he has come, and the ways to everything that is about him.</summary>
public sealed class CharacterInfoUI_My : UIBase2D, IUIParam<UIEmptyParam>
{
    const int NOT_THESE_WORDS = 20022, TO_CHARACTERS = 50480, LEAVE = 20920;

    public CharacterStage m_PlayerView = null!;
    public CharacterInfoSetting m_characterInfoSetting = null!;
    public CharacterTitle m_title = null!;
    public CharacterGuildSetting m_characterGuildSetting = null!;
    public CharacterGrowSetting m_characterGrowSetting = null!;
    public CharacterUnionSkillSetting m_characterUnionSkillSetting = null!;
    public CharacterRankSetting m_characterRankSetting = null!;
    public CharacterStatView m_detailInfo = null!;
    public InputField m_customIntroduce = null!;
    public Button m_btnToLobby = null!;

    /// <summary>The page itself, its places on the boards, and all its values.</summary>
    public Node m_objInfo = null!, m_objRank = null!, m_objDetail = null!;

    bool m_bNeedRefresh;

    /// <summary>The words that the server had last.</summary>
    string m_strIntroduce = "";

    static CharacterInfo Viewed => DataManager.Instance.Access<CharacterInfo>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.ShowMyInforMation;

    public override void Initialize()
    {
        m_customIntroduce.CharacterLimit = ardo_defineConstants.PROFILE_INTRODUCE_MAX;
        On(m_customIntroduce.Left, OnSubmitIntroduce);
        m_btnToLobby.DisabledReason = DataManager.Instance.Access<Data.World>().LeaveFirst;
        // The window of kinship opens over this page, which stays in sight.
        On<Message.UnionSkillEquip>(_ => m_characterUnionSkillSetting.Initialize());
        On<Message.UnionSkillInfo>(_ => m_characterUnionSkillSetting.Initialize());
    }

    public void Set(UIEmptyParam param)
    {
        OnClickBack();
        m_customIntroduce.Value = m_strIntroduce = "";
        OnRefresh();
        m_PlayerView.Show(static view => view.SetMy(bViewSystemCostume: true, LayerSet: true));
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
        // What the player has just written stays until the page closes.
        if (m_customIntroduce.Value == m_strIntroduce) m_customIntroduce.Value = Viewed.GetIntroduce();
        m_strIntroduce = Viewed.GetIntroduce();
    }

    /// <summary>What was done in the window above may have changed the character.</summary>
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

    /// <summary>Whoever has nothing to say about himself any more may take his words back.</summary>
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
