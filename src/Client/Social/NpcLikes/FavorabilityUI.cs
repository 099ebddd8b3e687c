using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>The window for friendships with NPCs: cards of all NPCs, collections of their gifts, and a page for each NPC.</summary>
public sealed class FavorabilityUI : UIBaseMenuCommon, IUIParam<UIEmptyParam>
{
    public LibraryInfoUI m_pLibraryInfoUI = null!;
    public NPCInfoUI m_pNPCInfoUI = null!;

    /// <summary>The NPC whose page opens again when the player goes back from the gift collections; null for none.</summary>
    NpcInfo? m_pNpcInfo;

    static Favorability Model => DataManager.Instance.Access<Favorability>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.Favorite;

    public override void Initialize()
    {
        On<Message.NPCLikeInfoView>(message => ShowPerson(message.NPCInfoData));
        On<Message.NPCLikeFavoriteUpdate>(message =>
        {
            if (m_pNPCInfoUI.Node.Active) m_pNPCInfoUI.RefreshUI(message.IsSendGift);
        });
        On<Message.NPCLikeSelectReward>(message => ShowReward(message.nGiftMetaId, message.npcInfo));
        On<Message.NPCLikeCompleteReward>(m_pLibraryInfoUI.Refresh);
    }

    public void Set(UIEmptyParam param)
    {
        m_pNpcInfo = null;
        Model.GiftMetaId = 0;
        ShowLibrary();
        m_pLibraryInfoUI.ChangeTab(LibraryInfoUI.eTAB.NPC);
    }

    /// <summary>Goes back from an NPC's page to the cards, or from the gift collections to the NPC's page.</summary>
    public override eBACK_TYPE Back()
    {
        Model.GiftMetaId = 0;
        if (m_pNPCInfoUI.Node.Active)
        {
            ShowLibrary();
            m_pLibraryInfoUI.ChangeTab(LibraryInfoUI.eTAB.NPC);
            return eBACK_TYPE.TRUE;
        }
        if (m_pNpcInfo is not { } person) return base.Back();
        m_pNpcInfo = null;
        ShowPerson(person);
        return eBACK_TYPE.TRUE;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        BadgeManager.Instance.RemoveBadge(eBadgeType.MenuLikeNpcGiftItem, 0);
    }

    protected override void OnClose()
    {
        m_pNPCInfoUI.Close();
        base.OnClose();
    }

    protected override void OnHide(bool bHide) => m_pNPCInfoUI.HideModel(bHide);

    void ShowLibrary()
    {
        m_pNPCInfoUI.Close();
        m_pNPCInfoUI.Node.Active = false;
        m_pLibraryInfoUI.Node.Active = true;
        m_pLibraryInfoUI.Refresh();
    }

    void ShowPerson(NpcInfo person)
    {
        m_pLibraryInfoUI.Node.Active = false;
        m_pNPCInfoUI.Node.Active = true;
        m_pNPCInfoUI.Set(person);
        Model.RemoveNewNpcItemForBadge(person.NpcLikeData.Meta_id);
    }

    void ShowReward(int gift, NpcInfo person)
    {
        Model.GiftMetaId = gift;
        ShowLibrary();
        m_pLibraryInfoUI.SetRewardSelect(gift);
        m_pNpcInfo = person;
    }
}
