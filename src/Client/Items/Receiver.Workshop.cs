using ardo_msg_define;
using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using collectionbook_meta;
using item_meta;

namespace Ardo.Net;

// The workshop and the farm, the collections, plates, costumes and exploring pets.
public sealed partial class Receiver
{
    const int PLANTED = 22307, REGISTERED = 98039, PLATE_PAGE = 57456, PAGE_OPENED = 57197, STEP_UP = 900975031, STEP_OF_PAGE = 900975032;

    void sa_making_list(sa_making_list answer)
    {
        if (answer.Type == making_type_e.making)
            Model<Making>().Set(
                answer.Making_item_list ?? [], answer.Room_count, answer.Max_room_count, answer.Makinglevel_info_list ?? []);
        if (answer.Type == making_type_e.farm)
        {
            Farm farm = Model<Farm>();
            farm.SetHarvestFactor(answer.Time_diamond);
            farm.setFarmMakingList(answer.Making_item_list ?? []);
        }
        MessageSender.Instance.MakingIntheMakeRefresh();
    }

    void sa_making_room(sa_making_room answer)
    {
        Model<Making>().SetMaxCount(answer.Room_count);
        MessageSender.Instance.MakingExtendRoom();
    }

    void sa_making_add(sa_making_add answer)
    {
        if (answer.Item is not { } item) return;
        switch (item.Type)
        {
            case making_type_e.making: Model<Making>().AddMakingItem(item); break;
            case making_type_e.seafish: Model<Making>().SetSeaFishing([item]); break;
            case making_type_e.farm: Planted(item); break;
        }
        MessageSender.Instance.MakingIntheMakeRefresh();
    }

    void sa_making_get(sa_making_get answer)
    {
        Model<Making>().SetLevelInfo(answer.Makinglevel_info_list ?? []);
        Model<Making>().DeleteMakingItem(answer.Db_id);
        MessageSender.Instance.MakingIntheMakeRefresh();
    }

    void sa_making_cancel(sa_making_cancel answer)
    {
        Model<Making>().DeleteMakingItem(answer.Db_id);
        MessageSender.Instance.MakingIntheMakeRefresh();
    }

    void sa_making_bookmarklist(sa_making_bookmarklist answer) => Model<Making>().SetBookMarkList(answer.Bookmark_list);

    void sa_making_add_bookmark(sa_making_add_bookmark answer)
    {
        Model<Making>().AddBookMark(answer.Recipe_meta_id);
        MessageSender.Instance.MakingChangeBookMark();
    }

    void sa_making_del_bookmark(sa_making_del_bookmark answer)
    {
        Model<Making>().RemoveBookMark(answer.Recipe_meta_id);
        MessageSender.Instance.MakingChangeBookMark();
    }

    void sa_making_recipe(sa_making_recipe answer) => Model<Making>().SetUnLockRecipe(answer.Recipes);

    void sn_making_add_recipe(sn_making_add_recipe notice)
    {
        Model<Making>().AddUnLockRecipe(notice.Recipe_meta_id);
        MessageSender.Instance.MakingPossibleListRefresh();
    }

    void sa_use_compost_item(sa_use_compost_item answer)
    {
        if (answer.Item is { } item) Model<Farm>().AddFarmMaking(item);
    }

    void sa_pet_explore_list(sa_pet_explore_list answer) => Model<PetInvestigate>().UpdateList(answer);

    void sa_pet_explore_add(sa_pet_explore_add answer)
    {
        if (answer.Item is { } item) Model<PetInvestigate>().AddInvestigate(item);
        UIManager.Instance?.Refresh(eUI_TYPE.Pet);
    }

    void sa_collectionbook_list(sa_collectionbook_list answer)
    {
        CollectionBook book = Model<CollectionBook>();
        foreach (collectionbook_info info in answer.Collectionbooks ?? [])
        {
            book.SetAddedItems(info.Normal?.Collections ?? []);
            book.SetAddedSets(info.Category, info.Sets ?? []);
        }
    }

    void sa_collectionbook_add(sa_collectionbook_add answer)
    {
        Model<CollectionBook>().SetAddedItem(answer.Item_meta_id);
        MessageSender.Instance.CollectionBookItemAdd(answer.Item_meta_id);
        MessageSender.Instance.CollectionBookUpdateItem(answer.Item_meta_id);
        UIManager.Instance?.Close(eUI_TYPE.ItemDetail_Equip);
        InGameNoticeUI.ShowNotice(new()
        {
            NoticeType = InGameNoticeUI.eNOTICE_TYPE.Collection, Notice1 = LocalizeText.Translation(REGISTERED),
            ItemMetaId = answer.Item_meta_id,
        });
    }

    void sn_collectionbook_update(sn_collectionbook_update notice)
    {
        CollectionBook book = Model<CollectionBook>();
        book.UpdateAddedItems(notice.Collectionbook_meta_id, notice.Item_meta_id);
        foreach (collection_info info in notice.Collections ?? []) book.UpdateAddedSets(info.Collection_meta_id, info);
    }

    void sn_collectionbook_stepup(sn_collectionbook_stepup notice) => InGameNoticeUI.ShowNotice(new()
    {
        NoticeType = InGameNoticeUI.eNOTICE_TYPE.QuestClear,
        Notice1 = LocalizeText.Translation(STEP_UP),
        Notice2 = LocalizeText.Translation(
            STEP_OF_PAGE, Model<CollectionBook>().GetStringByMetaId(notice.Collectionbook_meta_id), notice.Step + 1),
        IsHotSpot = true,
        ItemMetaId = 1,
        UsingBBCode = true,
    });

    void sa_collectionbook_recv_reward(sa_collectionbook_recv_reward answer)
    {
        Model<CollectionBook>().UpdateCollectionReward(answer.Collection_meta_id);
        MessageSender.Instance.CollectionBookRewardReceive(answer.Collection_meta_id);
        if (!InventoryManager.Instance.IsInventoryFull())
            MailRewardDirectUI.ShowRow(MetaTable.Instance.Get<collectionbook_data>(answer.Collection_meta_id)?.Reward_meta_id ?? 0);
    }

    void sa_plateslot_optionadd_list(sa_plateslot_optionadd_list answer)
    {
        Model<Equip>().SetPlateSlotOptionList(answer);
        UIManager.Instance?.Refresh(eUI_TYPE.Plate);
    }

    void sa_plateslot_optionadd(sa_plateslot_optionadd answer)
    {
        Model<Equip>().AddPlateSlotOptionInfo(answer.Info);
        MessageSender.Instance.PlateShowResult();
        UIManager.Instance?.Refresh(eUI_TYPE.Plate);
    }

    void sa_plateslot_lock(sa_plateslot_lock answer)
    {
        Model<Equip>().SetPlateSlotOptionInfoLock(answer.Slot, answer.Is_lock);
        UIManager.Instance?.Refresh(eUI_TYPE.Plate);
    }

    void sa_plate_mod_page(sa_plate_mod_page answer)
    {
        Model<Equip>().SetPage(answer.Pageno);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(PLATE_PAGE, answer.Pageno));
        UIManager.Instance?.Refresh(eUI_TYPE.Plate);
    }

    void sa_plateslot_expansion(sa_plateslot_expansion answer)
    {
        Model<Equip>().SetOpenPageCount(answer.Plateslot_page);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(PAGE_OPENED));
        UIManager.Instance?.Refresh(eUI_TYPE.Plate);
    }

    void sa_costume_list(sa_costume_list answer)
    {
        Inventory inventory = Model<Inventory>();
        inventory.ClearCostumeList();
        foreach ((int costume, int count) in answer.Costumes ?? []) inventory.AddCostumeMetaId(costume, count);
        UIManager.Instance?.Refresh(eUI_TYPE.Costume);
    }

    void sn_costume_add(sn_costume_add notice)
    {
        foreach (int costume in notice.Add_costume_meta_ids ?? []) Model<Inventory>().AddCostumeMetaId(costume, 1);
    }

    void sn_costume_extraction_list(sn_costume_extraction_list notice) => Model<Equip>().SetExtractionData(notice);

    static void Planted(making_item item)
    {
        Farm farm = Model<Farm>();
        farm.AddFarmMaking(item);
        if (MetaTable.Instance.Get<item_data>(farm.FarmSeedMetaId) is { } seed)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(PLANTED, seed.ItemName));
        farm.FarmSeedMetaId = 0;
    }
}
