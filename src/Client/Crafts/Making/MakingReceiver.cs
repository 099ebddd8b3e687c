/*
 * Applies the server's answers to the Making and Farm models and then tells the interface. The
 * workshop, the farm and sea fishing share several messages, so those handlers branch on the
 * making type. The model is changed before the refresh messages that depend on it go out;
 * TellMakingCount, for one, reads the count back from it. Sail, Forget, ChangedBookMark and
 * Planted hold the steps that follow an answer.
 */
using ardo_msg_inventory;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using item_meta;

namespace Ardo.Crafts;

/// <summary>Handles the server's messages about everything that takes time to produce: the workshop, the farm and sea fishing.</summary>
sealed class MakingReceiver : FeatureReceiver
{
    const int BEGUN = 21509, MARKED = 52435, UNMARKED = 52436, LEARNED = 20188, PLANTED = 22307, REAPED = 22306, BED_OPENED = 22334;

    static Making Making => Model<Making>();

    void sa_making_list(sa_making_list answer)
    {
        List<making_item> items = answer.Making_item_list ?? [];
        if (answer.Type == making_type_e.making)
        {
            Making.Set(items, answer.Room_count, answer.Max_room_count, answer.Makinglevel_info_list ?? []);
            MessageSender.Instance.MakingIntheMakeRefresh();
            TellMakingCount(isNew: false);
        }
        if (answer.Type == making_type_e.farm)
        {
            Model<Farm>().SetHarvestFactor(answer.Time_diamond);
            Model<Farm>().setFarmMakingList(items);
            if (Model<Farm>().IsOpenCondition)
                UIManager.Instance?.Open<FarmConditionUI, FarmConditionUI.FarmConditionParam>(eUI_TYPE.FarmCondition, new(items));
            // The flag asks for the window to open with the next farm list. It is cleared whether
            // or not it was set, so a later list does not open the window again by itself.
            Model<Farm>().SetOpenCondition(false);
        }
        if (answer.Type == making_type_e.seafish) Sail(items);
        BadgeManager.Instance.UpdateBadge(eBadgeType.SmithyStateItem);
        // The last argument is the number of open slots for the farm, 0 if that list is missing,
        // and the room count for the other types.
        MessageSender.Instance.LifeConditionInfo(
            items, answer.Type, answer.Type == making_type_e.farm ? answer.Farm_open_slot_list?.Count ?? 0 : answer.Room_count);
    }

    void sa_making_room(sa_making_room answer)
    {
        if (answer.Type == making_type_e.farm) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BED_OPENED));
        // Only the workshop's room count is stored here; for a farm the notice above is all that
        // happens.
        if (answer.Type != making_type_e.making) return;
        Making.SetMaxCount(answer.Room_count);
        MessageSender.Instance.MakingIntheMakeRefresh();
        MessageSender.Instance.MakingExtendRoom();
        TellMakingCount(isNew: false);
    }

    void sa_making_add(sa_making_add answer)
    {
        // Sent before the item is checked, so it goes out even if the answer carries no item.
        MessageSender.Instance.GuideResume();
        if (answer.Item is not { } item) return;
        switch (item.Type)
        {
            case making_type_e.making:
                Making.AddMakingItem(item);
                TellMakingCount(isNew: true);
                InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BEGUN));
                BadgeManager.Instance.UpdateBadge(eBadgeType.SmithyItem);
                MessageSender.Instance.MakingIntheMakeRefresh();
                break;
            case making_type_e.seafish: Sail([item]); break;
            case making_type_e.farm: Planted(item); break;
        }
        MessageSender.Instance.MakingPossibleListRefresh();
    }

    void sa_making_get(sa_making_get answer)
    {
        if (answer.Type == making_type_e.farm)
        {
            Model<Farm>().ListMakingFarm?.RemoveAll(crop => crop.Db_id == answer.Db_id);
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(REAPED));
        }
        if (answer.Type == making_type_e.seafish)
        {
            // The trip is over, so its state goes back to zeros before the result is reported.
            Sail([]);
            MessageSender.Instance.SeaFishingResult(answer.Making_items ?? []);
        }
        if (answer.Type != making_type_e.making) return;
        // Keeps the level from before this answer for the result window, so it has to be read
        // before SetLevelInfo stores the new one. With several entries the last one counts, and
        // with none it stays default.
        Making.MakingSkilledLevelInfo before = default;
        foreach (makinglevel_info info in answer.Makinglevel_info_list ?? [])
        {
            before = Making.GetLevelInfo(info.Makinglevel_meta_id);
            // The server sends no level for a craft that the player has never used, so it starts at level 1.
            if (before.MakingSkillMetaId == 0) before = Making.CalculateMakingLevelData(info.Makinglevel_meta_id, 1, 0);
            Making.SetLevelInfo(info.Makinglevel_meta_id, info.Makinglevel_level, info.Makinglevel_exp);
        }
        // Just the first item is shown. With no item, or one without item data, no window opens,
        // but the order is still removed below.
        if (answer.Making_items is [{ } made, ..] && MetaTable.Instance.Get<item_data>(made.Item_meta_id) is { } item)
            UIManager.Instance?.Open<MakingResult, MakingResult.MakingResultParam>(eUI_TYPE.MakingResult,
                new(item, made.Item_count, before, made.Item_db_id == 0));
        Forget(answer.Db_id);
        BadgeManager.Instance.UpdateBadge(eBadgeType.SmithyStateItem);
    }

    void sa_making_cancel(sa_making_cancel answer) => Forget(answer.Db_id);

    void sa_making_bookmarklist(sa_making_bookmarklist answer)
    {
        Making.SetBookMarkList(answer.Bookmark_list);
        BadgeManager.Instance.UpdateBadge(eBadgeType.SmithyBookMarkTab);
    }

    void sa_making_add_bookmark(sa_making_add_bookmark answer)
    {
        Making.AddBookMark(answer.Recipe_meta_id);
        ChangedBookMark(MARKED);
    }

    void sa_making_del_bookmark(sa_making_del_bookmark answer)
    {
        Making.RemoveBookMark(answer.Recipe_meta_id);
        ChangedBookMark(UNMARKED);
    }

    void sa_making_recipe(sa_making_recipe answer) => Making.SetUnLockRecipe(answer.Recipes);

    void sn_making_add_recipe(sn_making_add_recipe notice)
    {
        Making.AddUnLockRecipe(notice.Recipe_meta_id);
        // UnlockMetaItem supplies the name for the notice and is cleared afterwards, so a later
        // recipe is not announced under the same name. Without it the recipe is added with no
        // notice.
        if (Making.UnlockMetaItem is { } item) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(LEARNED, item.ItemName));
        Making.UnlockMetaItem = null;
        ItemManager.RefreshItemDetailInfo();
        BadgeManager.Instance.UpdateBadge(eBadgeType.SmithyItem);
        MessageSender.Instance.MakingPossibleListRefresh();
    }

    /// <summary>Updates the current sea fishing trip; an empty list means that there is none.</summary>
    static void Sail(List<making_item> voyages)
    {
        Making.SetSeaFishing(voyages);
        making_item? voyage = voyages.FirstOrDefault();
        // With no voyage all four values are 0.
        MessageSender.Instance.SeaFishingState(voyage?.Db_id ?? 0, voyage?.Recipe_meta_id ?? 0, voyage?.Start_time ?? 0, voyage?.Complete_time ?? 0);
    }

    /// <summary>
    /// Shared by collecting and cancelling. The order is deleted first, so the count sent at the
    /// end is read after the removal.
    /// </summary>
    static void Forget(long order)
    {
        Making.DeleteMakingItem(order);
        MessageSender.Instance.MakingIntheMakeRefresh();
        MessageSender.Instance.MakingPossibleListRefresh();
        TellMakingCount(isNew: false);
    }

    /// <summary>
    /// The bookmark list has to be updated before this call, because the change is announced at
    /// once.
    /// </summary>
    static void ChangedBookMark(int text)
    {
        MessageSender.Instance.MakingChangeBookMark();
        BadgeManager.Instance.UpdateBadge(eBadgeType.SmithyBookMarkTab);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text));
    }

    static void TellMakingCount(bool isNew) => MessageSender.Instance.MakingNowCount(Making.GetInTheMakeItemCount(), Making.MaxOpenMakingCount, isNew);

    static void Planted(making_item item)
    {
        Farm farm = Model<Farm>();
        farm.AddFarmMaking(item);
        // The name comes from FarmSeedMetaId, not from the answer; if that leads to no item, the
        // crop is added without a notice. The id is then reset, so it can't name a later planting.
        if (MetaTable.Instance.Get<item_data>(farm.FarmSeedMetaId) is { } seed)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(PLANTED, seed.ItemName));
        farm.FarmSeedMetaId = 0;
    }
}
