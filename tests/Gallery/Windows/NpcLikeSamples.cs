/*
 * Supplies named entries that a caller runs to show the friendship window in a fixed state. Each
 * entry is a lambda, so nothing opens until it is invoked. Open fills the shared Favorability
 * model and shows the window. Meet builds on it, adding gifts to the inventory and then moving to
 * one NPC's page. The three gift popups skip both helpers and open directly.
 */
using ardo_define;
using Ardo.Assets;
using Ardo.Data;
using Ardo.Social;

namespace Ardo.Gallery;

/// <summary>The window of friendship with NPCs: their cards, gifts and pages.</summary>
static class NpcLikeSamples
{
    const int MIRA = 1, HALE = 7, SANNA = 6;

    /// <summary>Card id and friendship points of each NPC that the player has met.</summary>
    static readonly (int Card, int Value)[] s_friends = [(MIRA, 252), (2, 600), (3, 190), (4, 390), (5, 45), (HALE, 5), (SANNA, 600)];

    static Favorability Model => DataManager.Instance.Access<Favorability>();

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Favour", (ui, _) => Open(ui)),
        ("Favour.Gifts", (ui, _) => Open(ui).m_pLibraryInfoUI.ChangeTab(LibraryInfoUI.eTAB.GIFT)),
        ("Favour.Person", (ui, _) => Meet(ui, MIRA)),
        ("Favour.Friend", (ui, _) => Meet(ui, SANNA)),
        ("Favour.Give", (ui, _) => Meet(ui, MIRA).m_tabGroup.Check((int)NPCInfoUI.eTAB.GIFT)),
        ("Favour.Letter", (ui, _) => ui.Open<LikeGiftInfoPopup, LikeGiftInfoPopup.GiftInfoParam>(eUI_TYPE.LikeGiftInfo, new(11, Model.GetGiftPackList()[0]))),
        ("Favour.Thing", (ui, _) => ui.Open<LikeGiftInfoPopup, LikeGiftInfoPopup.GiftInfoParam>(eUI_TYPE.LikeGiftInfo, new(33, Model.GetGiftPackList()[2]))),
        ("Favour.Emoticon", (ui, _) => ui.Open<LikeGiftInfoPopup, LikeGiftInfoPopup.GiftInfoParam>(eUI_TYPE.LikeGiftInfo, new(0, Model.GetGiftPackList()[0]))),
    ];

    static FavorabilityUI Open(UIManager ui)
    {
        // The model gets its points before the window opens. Meet also relies on this list when it
        // looks up a card.
        Model.UpdateList(s_friends.Select(friend => new ardo_msg_define.npc_like { Meta_id = friend.Card, Favor_value = friend.Value }));
        ui.Open<FavorabilityUI, UIEmptyParam>(eUI_TYPE.Favorite, default);
        return ui.Get<FavorabilityUI>(eUI_TYPE.Favorite)!;
    }

    static NPCInfoUI Meet(UIManager ui, int card)
    {
        // The NPC's model stands on this prop. In the game, the zone would have loaded the prop already.
        RuntimeObjectManager.Instance?.Load<Node>("bundle/map/prop/podium");
        Item items = DataManager.Instance.Access<Item>();
        // Uses one id as both instance and kind. Counts run from 1 to 7: 30000861 % 7 is 2, so the
        // first gift gets 3.
        for (int gift = 30000861; gift <= 30000870; gift++)
            items.InsertElement(new ItemInfo { Item_db_id = gift, Item_meta_id = gift, Item_count = gift % 7 + 1 }, bNew: false);
        NPCInfoUI page = Open(ui).m_pNPCInfoUI;
        // Must follow Open, because the lookup needs the list that Open has just loaded. A card
        // missing from s_friends has no info to send.
        MessageSender.Instance.NPCLikeInfoView(Model.GetNPCInfoFromNpclikeMetaId(card)!);
        return page;
    }
}
