using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Social;
using Ardo.Ui;
using ardo_msg_define;
using money_meta;

namespace Ardo.Progression;

/// <summary>Whom the player may ask to a place.</summary>
public sealed class SpecializationSocialPopup : UIBase2D, IUIParam<SpecializationSocialPopup.Param>
{
    const int NO_FRIENDS = 85820, KEEP_TITLE = 85823, KEEP = 85824, ASK = 85817, HERE = 85828;

    public UIToggleGroup m_Tab = null!;
    public RowPool<Person> m_list = null!;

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
    void OnChoose(Person person)
    {
        if (Manager?.GetSlotInfo(m_selectSlot) is not { isEquipped: true, level: > 0 })
        {
            Send(person, keepLevel: false);
            return;
        }
        int price = ConfigManager.Instance.config.specialization.deploy_level_keepcost;
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.SpecialDeployButton, LocalizeText.Translation(KEEP_TITLE), LocalizeText.Translation(KEEP, Label.Escape(person.Name)),
            () =>
            {
                if (InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, price)) Send(person, keepLevel: true);
            },
            () => Send(person, keepLevel: false), ePopUpType: MsgBoxUI.ePOPUP_TYPE.SpecialDeploy)
        {
            moneyType = money_type_e.diamond, text1 = price.ToString("n0"),
        });
    }

    void Send(Person person, bool keepLevel)
    {
        NetworkManager.Instance?.cq_specialization_deploy_add(m_selectSlot, person.DbId, person.UnitMetaId, keepLevel);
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
    void ShowPeople()
    {
        m_list.Fill((m_eTab == eTab.Friend ? DataManager.Instance.Access<Friend>()[social_relationship._friend] : [])
            .Where(friend => !Helps(friend.nCharDbId) || Manager?.CheckDeploied(m_selectSlot, friend.nCharDbId) == true)
            .OrderByDescending(friend => Helps(friend.nCharDbId)).ThenByDescending(friend => friend.bContact)
            .Select(friend => Person.Of(friend) with { Deeds = [new(ASK, OnChoose)], Note = Helps(friend.nCharDbId) ? LocalizeText.Translation(HERE) : "" }));
    }

    static bool Helps(long character) => Manager?.GetDeployLevel(character) >= 0;

    /// <param name="selectSlot">The place that somebody is asked to.</param>
    /// <param name="tab">Who is shown first.</param>
    public readonly record struct Param(int selectSlot, eTab tab);
}
