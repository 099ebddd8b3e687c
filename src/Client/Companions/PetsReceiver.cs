/*
 * Applies the server's pet answers to the local inventory and trips, then tells badges and windows
 * to update. A handler bears the name of the message that it takes, and one that ends in _refused
 * gets the packet of a refusal instead. Handlers that change data do so before they send
 * notifications, because listeners such as PetUI read the managers again at that moment. Messages
 * about mating and playing go straight to PetManager, so the class itself keeps no state between
 * messages.
 */
using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_inventory;
using item_meta;
using money_meta;
using result_code;

namespace Ardo.Companions;

/// <summary>Handles the server's messages about pets and requests of other players.</summary>
sealed class PetsReceiver : FeatureReceiver
{
    /// <summary>
    /// Text ids for the title of the reward window: the first if the finder was a dog, the second
    /// for other pets.
    /// </summary>
    const int DUG = 81070, PICKED = 81071;

    static ItemManager Items => ItemManager.Instance;

    static PetManager PetKeeper => PetManager.Instance;

    /// <summary>
    /// Result codes that end a mating or play request. Reactions gives them all the same treatment,
    /// so a new code of this kind only has to be added here.
    /// </summary>
    static readonly ResultCode_e[] s_Declined =
    [
        ResultCode_e.PET_MATING_ERROR, ResultCode_e.PET_MATING_OPTION_DENY, ResultCode_e.PET_MATING_RESULT_PETBABY_META_ID,
        ResultCode_e.PET_INTERACTION_ALREADY, ResultCode_e.PET_PLAY_ERROR, ResultCode_e.PET_PLAY_OPTION_DENY, ResultCode_e.PET_PLAY_PET_BUFF_REMAIN,
        ResultCode_e.PET_PLAY_PET_BUFF_LIST, ResultCode_e.PET_INTERACTION_ALREADY_MATING, ResultCode_e.PET_INTERACTION_ALREADY_PLAY,
    ];

    /// <summary>
    /// Pairs each declined code with a reaction that names the request windows to close. The
    /// sequence is lazy, so the reactions are built anew whenever it is enumerated.
    /// </summary>
    public override IEnumerable<(ResultCode_e Code, RefusalReaction Reaction)> Reactions =>
        s_Declined.Select(code => (code, new RefusalReaction { Close = [eUI_TYPE.MatingPet, eUI_TYPE.PlayPetRequest, eUI_TYPE.PlayPetResponse] }));

    void sa_pet_naming(sa_pet_naming answer)
    {
        // Runs even if the answer holds no pet, so the guide doesn't stay paused on the naming
        // step.
        MessageSender.Instance.GuideResume();
        if (answer.Pet_item_info is { } pet) Items.UpdateData(pet);
        // Updates the food's badge, because food only gets one if a pet has a name.
        BadgeManager.Instance.UpdateBadge(eBadgeType.MenuPetFoodItem);
        // Sent after UpdateData, so that the pet page finds the new name when it reacts.
        MessageSender.Instance.ChangePetName();
        RefreshAsset(money_type_e.pet_name_change);
    }

    void sa_pet_equip(sa_pet_equip answer)
    {
        MessageSender.Instance.ChangePetEquip(answer.Pet_item_db_id);
        MessageSender.Instance.GamePetUpdateInfo(answer.Pet_item_db_id);
    }

    /// <summary>
    /// Handles the result of feeding. The used food is subtracted here. The server's next inventory update contains absolute numbers, so nothing is subtracted
    /// twice.
    /// </summary>
    void sa_pet_grow(sa_pet_grow answer)
    {
        // Totals over all materials. For example, 3 pieces worth 50 and 1 piece worth 100 give
        // gained = 3 * 50 + 1 * 100 = 250 and used = 4.
        int gained = 0, used = 0;
        foreach (Material_Item_Info material in answer.Materials ?? [])
        {
            // The food's row is looked up through the inventory, so this has to come before
            // Decrease, which may use up the last piece. Food without a row adds 0 experience but
            // still counts as used.
            gained += (ItemManager.GetItemMeta(material.Itemdbid)?.Extra_value ?? 0) * material.ItemCount;
            used += material.ItemCount;
            Items.Decrease(material.Itemdbid, material.ItemCount, bUsePotion: false);
        }
        // Without a pet in the answer there is nothing to show, but the food has been subtracted
        // by now.
        if (answer.Pet_item_info is not { } pet) return;
        // Looked up before UpdateData, because the log entry below is about the pet from before
        // the feeding.
        ItemManager.GetElement(pet.Item_db_id, out Item.Element before);
        Items.UpdateData(pet);
        EventLogManager.ItemUpgradeLog(Id_e.sa_pet_grow, before);
        BadgeManager.Instance.UpdateBadge(eBadgeType.MenuPetFoodItem);
        // PetUI shows the first number as the experience gained and plays the larger effect if the
        // second isn't 1.
        MessageSender.Instance.GrowPet(gained, used);
        // Only the player's own active pet needs this second message; feeding another pet from the
        // inventory ends with the one above.
        if (pet.Item_db_id == PetManager.OwnPetDbId) MessageSender.Instance.GamePetUpdateInfo(pet.Item_db_id);
    }

    /// <summary>Handles the evolution of a baby pet.</summary>
    void sa_pet_upgrade(sa_pet_upgrade answer)
    {
        if (answer.Pet_item_info is not { } grown) return;
        // Inserts the grown pet only if its item has a pet row and the inventory doesn't hold its
        // id yet. Without the second check, a pet that an inventory update has already delivered
        // would be inserted again.
        if (PetManager.RowOf(MetaTable.Instance.Get<item_data>(grown.Item_meta_id)) is not null && !ItemManager.GetElement(grown.Item_db_id, out _))
            Items.Insert([grown]);
        // Has to follow the insertion, because PetUI counts the pets again when it gets this
        // message.
        MessageSender.Instance.EvolveBabePet(grown);
        RefreshAsset(money_type_e.petbaby_upgrade);
    }

    void sn_pet_mating_ask(sn_pet_mating_ask notice)
    {
        // Passes the request on only if IsPc returns false for the asking unit. Without a
        // UnitManager the left side is null, which doesn't equal false, so the request is dropped.
        if (UnitManager.Instance?.IsPc(notice.Ask_instant_id) == false) PetKeeper.RequestMating(notice.Ask_instant_id);
    }

    void sn_pet_mating_response(sn_pet_mating_response notice) => PetKeeper.ResponeMating(notice.Accept);

    void sn_pet_mating_result(sn_pet_mating_result notice) => PetKeeper.ResultMatingReward(notice);

    void sn_pet_mating_ask_cancel(sn_pet_mating_ask_cancel notice) => PetKeeper.CancelMating(notice.Ask_instant_id);

    void sa_target_equip_pet_info(sa_target_equip_pet_info answer) =>
        PetKeeper.SetExchangeTargetInfo(answer.Target_equip_pet_info, answer.Pet_buff_meta_id, answer.Pet_mating_count);

    void sn_pet_play_ask(sn_pet_play_ask notice)
    {
        // Same rule as for mating: a missing UnitManager gives null, not false, and the request is
        // ignored.
        if (UnitManager.Instance?.IsPc(notice.Ask_instant_id) == false) PetKeeper.RequestPlay(notice.Ask_instant_id);
    }

    void sn_pet_play_response(sn_pet_play_response notice) => PetKeeper.ResponePlay(notice.Accept);

    void sn_pet_play_result(sn_pet_play_result notice) => PetKeeper.ResultPlayReward(notice.Buff_meta_id);

    void sn_pet_play_ask_cancel(sn_pet_play_ask_cancel notice) => PetKeeper.CancelPlay(notice.Ask_instant_id);

    void sn_pet_gesture(sn_pet_gesture notice) => PetHandler.Instance.PlayGesture(notice.Pc_instant_id, notice.Gesture_index);

    void sa_pet_explore_list(sa_pet_explore_list answer) => PetManager.UpdatePetInvestigateList(answer);

    void sa_pet_explore_add(sa_pet_explore_add answer)
    {
        // An answer without a trip adds nothing, but the windows are refreshed all the same.
        if (answer.Item is { } trip) PetManager.AddPetInvestigate(trip);
        RefreshPetWindows();
    }

    /// <summary>Shows the items that a pet has found. The title differs between dogs and cats.</summary>
    void sa_pet_explore_get(sa_pet_explore_get answer)
    {
        // Has to be read before the trip is removed, because the pet's type comes from the trip.
        // An unknown trip gives title 0.
        int title = PetManager.GetPetInvestigateByDbId(answer.Explore_db_id) is not { } trip ? 0 : trip.petItemType == ItemType_e.PetDog ? DUG : PICKED;
        PetManager.RemovePetInvestigate(answer.Explore_db_id);
        RefreshPetWindows();
        // A null or empty list opens no window; the trip has been removed and the windows
        // refreshed in either case.
        if (answer.Making_items is { Count: > 0 } finds) MailRewardDirectUI.Show(new(MailRewardDirectUI.eType.PetInvestigate, ItemList: finds, Title: title));
    }

    // These answers need no reaction: the windows change when the other player's message arrives.
    void sa_pet_mating_ask(sa_pet_mating_ask answer)
    {
    }

    void sa_pet_mating_response(sa_pet_mating_response answer)
    {
    }

    void sa_pet_mating_ask_cancel(sa_pet_mating_ask_cancel answer)
    {
    }

    void sa_pet_play_ask(sa_pet_play_ask answer)
    {
    }

    void sa_pet_play_response(sa_pet_play_response answer)
    {
    }

    void sa_pet_play_ask_cancel(sa_pet_play_ask_cancel answer)
    {
    }

    void sa_pet_gesture(sa_pet_gesture answer)
    {
    }

    // Whatever the reason for the refusal, the exchange with the other player ends.
    void sa_target_equip_pet_info_refused(ArdoPacket packet) => PetKeeper.Abandon();

    /// <summary>
    /// This refusal and the ones below call EndExchange. Only the refused query for the other
    /// player's pet calls Abandon, as the request windows do when they close before anything was
    /// sent.
    /// </summary>
    void sa_pet_mating_ask_refused(ArdoPacket packet) => PetKeeper.EndExchange();

    void sa_pet_mating_response_refused(ArdoPacket packet) => PetKeeper.EndExchange();

    void sa_pet_play_ask_refused(ArdoPacket packet) => PetKeeper.EndExchange();

    void sa_pet_play_response_refused(ArdoPacket packet) => PetKeeper.EndExchange();

    /// <summary>Updates the amount of a currency that consists of items.</summary>
    static void RefreshAsset(money_type_e money) => MessageSender.Instance.MenuRefreshAsset(money, GameDataFunc.GetMoneyValue(money));

    /// <summary>
    /// Both windows are refreshed after a trip is added or removed. Nothing happens while there is
    /// no UIManager.
    /// </summary>
    static void RefreshPetWindows()
    {
        UIManager.Instance?.Refresh(eUI_TYPE.Pet);
        UIManager.Instance?.Refresh(eUI_TYPE.WorldMap);
    }

    /// <summary>Updates the food list, because the purchase may have been food.</summary>
    void sa_buy_product(sa_buy_product answer) => MessageSender.Instance.PetFoodUpdate();
}
