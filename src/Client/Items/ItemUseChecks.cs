using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using item_meta;
using recipe_meta;

namespace Ardo.Items;

/// <summary>Checks before an item is used.</summary>
static class ItemUseChecks
{
    const int GOOD = 21953, ENERGY_FULL = 4047, QUEST_LIMIT = 52599, MANY_ERRANDS_TEXT = 52600, ALL_RIGHT = 52557;
    const int TICKET = 900983195, TICKET_TEXT = 900983196, TICKET_COUNTS = 900983197;

    const int MOST_ERRANDS = 10;

    static readonly Dictionary<Extra_Type_e, recipe_type_e> s_crafts = new()
    {
        [Extra_Type_e.CraftExpEquip] = recipe_type_e.equip,
        [Extra_Type_e.CraftExpAccessory] = recipe_type_e.accessory,
        [Extra_Type_e.CraftExpSkillPlate] = recipe_type_e.skillplate,
        [Extra_Type_e.CraftExpPotion] = recipe_type_e.potion,
        [Extra_Type_e.CraftExpFood] = recipe_type_e.food,
    };

    static Making Crafts => DataManager.Instance.Access<Making>();

    /// <summary>Whether a premium ticket can be used: a second one would be lost while the first is active.</summary>
    public static bool CheckOther(Item.Element item)
    {
        bool counts = item.AbilityMeta.Item_type == ItemType_e.Premiumticket && UnitManager.Instance?.PC?.p_UnitData is { PremiumTicketId: not 0 };
        if (counts) ShowMessage(TICKET_COUNTS);
        return !counts;
    }

    public static void UseOther(Item.Element item)
    {
        switch (item.AbilityMeta.Item_type)
        {
            case ItemType_e.Premiumticket:
                MsgBoxUI.ShowTwoButtonMessage(
                    LocalizeText.Translation(TICKET), LocalizeText.Translation(TICKET_TEXT, item.Name), () => ItemManager.UseItem(item));
                break;
            case ItemType_e.NameChangeTicket:
                UIManager.Instance?.Open(eUI_TYPE.NameChangePopup, new ChangeNameParam(ChangeNameType.PC, item.MetaId));
                break;
            case ItemType_e.GuildNameChangeTicket:
                UIManager.Instance?.Open(eUI_TYPE.NameChangePopup, new ChangeNameParam(ChangeNameType.GUILD, item.MetaId));
                break;
            case ItemType_e.propose_set:
                UIManager.Instance?.Open(eUI_TYPE.ProposePopup, new ProposeItem(item.MetaId, item.DbId));
                ItemDetail.Close();
                break;
            case ItemType_e.love_letter:
                UIManager.Instance?.Open(eUI_TYPE.LoveLetterPopup,
                    new LetterInfo(item.MetaId, item.LetterStyleNo, item.DbId));
                ItemDetail.Close();
                break;
            default:
                ItemManager.UseItem(item);
                break;
        }
    }

    /// <summary>Remembers the recipe, because the notice about the learned recipe needs its name.</summary>
    public static bool CheckRecipe(Item.Element item)
    {
        DataManager.Instance.Access<Making>().UnlockMetaItem = item.AbilityMeta;
        return true;
    }

    /// <summary>
    /// Whether the item still brings something new: a recipe that the player doesn't know, experience for a craft below its highest level, or a title that the
    /// player doesn't have.
    /// </summary>
    public static bool Teaches(item_data row) => row.Item_type switch
    {
        ItemType_e.recipe => MetaTable.Instance.Get<recipe_data>(row.Extra_value) is not { Unlock: true }
            && !Crafts.GetListUnLockRecipe().Contains(row.Extra_value),
        ItemType_e.TitleTicket => !DataManager.Instance.Access<Title>().IsHeld(row.Extra_value),
        ItemType_e.ExpCommon => s_crafts.TryGetValue(row.Extra_type, out recipe_type_e craft) && !IsAtHeight(craft),
        _ => true,
    };

    public static bool CheckEnergy(Item.Element item)
    {
        bool room = DataManager.Instance.Player?[SyncVar.PC_ENERGY] < MetaFunc.GetEnergyMax();
        if (room) ShowMessage(GOOD, item.Name);
        else ShowMessage(ENERGY_FULL);
        return room;
    }

    /// <summary>Whether a scroll can't be read now, because its quest or too many other quests are in progress.</summary>
    public static bool IsRead(Item.Element item) => !IsScrollQuestAble(item.Meta.Extra_value);

    /// <summary>Whether a scroll can begin this quest: the quest isn't in progress, and the player has fewer than ten NPC and Maribel quests.</summary>
    public static bool IsScrollQuestAble(int quest) =>
        !QuestManager.IsProgress(quest) && Running(QuestType_e.Npc) + Running(QuestType_e.Maribel) < MOST_ERRANDS;

    public static void Read(Item.Element item)
    {
        if (Running(QuestType_e.Npc) < QuestLimits.AtOnce(QuestType_e.Npc))
        {
            ItemManager.UseItem(item);
            return;
        }
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.OneButton, LocalizeText.Translation(QUEST_LIMIT), LocalizeText.Translation(MANY_ERRANDS_TEXT)))
            ?.SetOneButtonName(LocalizeText.Translation(ALL_RIGHT));
    }

    static bool IsAtHeight(recipe_type_e craft)
    {
        if (Crafts.GetLeveldataType(craft) is not { } row) return false;
        Making.MakingSkilledLevelInfo level = Crafts.GetLevelInfo(row.Meta_id);
        return level.MakingSkillMaxExp > 0 && level.MakingSkilldLevel >= (row.Level_exp_list?.Count ?? 0) && level.MakingSkillExp >= level.MakingSkillMaxExp;
    }

    static int Running(QuestType_e type) =>
        DataManager.Instance.Access<Quest>().GetTryQuestListByType(type, out List<Quest.QuestElement> quests) ? quests.Count : 0;

    static void ShowMessage(int text, params object[] values) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text, values));
}
