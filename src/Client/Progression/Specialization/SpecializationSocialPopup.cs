using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;
using money_meta;

namespace Ardo.Progression;

/// <summary>Whom the player may ask to a place.</summary>
public sealed class SpecializationSocialPopup : UIBase2D, IUIParam<SpecializationSocialPopup.Param>
{
    const int NO_FRIENDS = 85820, KEEP_TITLE = 85823, KEEP = 85824;

    public UIToggleGroup m_Tab = null!;
    public RowPool<SocialData> m_list = null!;

    int m_selectSlot;
    eTab m_eTab;

    public enum eTab
    {
        Friend = 0,
        Guild = 1,
        Alliance = 2,
    }

    static SpecializationManager? Manager => SpecializationManager.Instance;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SpecializationSocialPopup;

    public override void Initialize()
    {
        m_Tab.SetEvent(OnChangeTab);
        On<Message.SpecializationSocialRefresh>(ShowPeople);
    }

    public void Set(Param param)
    {
        m_selectSlot = param.selectSlot;
        m_Tab.ForceCheck((int)param.tab);
    }

    /// <summary>Who comes in somebody's place begins anew, or goes on at his level for diamonds.</summary>
    internal void OnChoose(SocialData data)
    {
        if (Manager?.GetSlotInfo(m_selectSlot) is not { isEquipped: true, level: > 0 })
        {
            Send(data, keepLevel: false);
            return;
        }
        int price = ConfigManager.Instance.config.specialization.deploy_level_keepcost;
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.SpecialDeployButton, LocalizeText.Translation(KEEP_TITLE), LocalizeText.Translation(KEEP, Label.Escape(data.CharacterName)),
            () =>
            {
                if (InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, price)) Send(data, keepLevel: true);
            },
            () => Send(data, keepLevel: false), ePopUpType: MsgBoxUI.ePOPUP_TYPE.SpecialDeploy)
        {
            moneyType = money_type_e.diamond, text1 = price.ToString("n0"),
        });
    }

    void Send(SocialData data, bool keepLevel)
    {
        NetworkManager.Instance?.cq_specialization_deploy_add(m_selectSlot, data.CharacterDbId, data.UnitMetaId, keepLevel);
        SelfClose();
    }

    void OnChangeTab(int nIndex, bool bValue)
    {
        if (!bValue) return;
        m_eTab = (eTab)nIndex;
        m_list.m_empty?.Get<Label>()?.Text = LocalizeText.Translation(NO_FRIENDS + nIndex);
        if (m_eTab == eTab.Friend) NetworkManager.Instance?.cq_social_list(social_relationship._friend, "");
        ShowPeople();
    }

    /// <summary>Who helps elsewhere isn't asked; who is at this place already comes first.</summary>
    void ShowPeople() => m_list.Fill((m_eTab == eTab.Friend ? DataManager.Instance.Access<Friend>()[social_relationship._friend] : [])
        .Select(SocialData.Create).Where(data => !data.IsEquip || Manager?.CheckDeploied(m_selectSlot, data.CharacterDbId) == true)
        .OrderByDescending(data => data.IsEquip).ThenByDescending(data => data.IsConnect));

    /// <param name="selectSlot">The place that somebody is asked to.</param>
    /// <param name="tab">Who is shown first.</param>
    public readonly record struct Param(int selectSlot, eTab tab);
}
