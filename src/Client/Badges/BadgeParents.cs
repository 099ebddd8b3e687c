/*
 * Works out a dot's parent from its number, so that a dot needs an entry here only where its
 * digits don't give the parent. The lookup tries the set of roots first, then the table of
 * exceptions, and last the digits. It climbs one step per call: a caller gets the whole chain by
 * passing each result in again until _BEGIN comes back.
 */
namespace Ardo.Badges;

/// <summary>Where each red dot hangs: mostly under the dot whose number is the same but for the last place that counts.</summary>
static class BadgeParents
{
    /// <summary>These don't light up what is above them.</summary>
    static readonly HashSet<eBadgeType> s_Roots =
    [
        eBadgeType.MainMenuOpen, eBadgeType.MenuAccess, eBadgeType.AccessItem, eBadgeType.AccessEventCbtOnHottimeTab,
        eBadgeType.JournalItem, eBadgeType.MailItem, eBadgeType.QuestRewardItem, eBadgeType.QuestRewardableItem, eBadgeType.SkillUnlockItem,
        eBadgeType.SkillLevelUpItem, eBadgeType.DungeonItem, eBadgeType.PotentialItem, eBadgeType.BagItem, eBadgeType.BagCostumeTab,
        eBadgeType.BagCostumeItem, eBadgeType.SmithyItem, eBadgeType.LevelUpOpenContent, eBadgeType.SocketItem, eBadgeType.MenuLikeItem,
        eBadgeType.PlateItem, eBadgeType.TitleItem, eBadgeType.MenuPetInvestigateEnable, eBadgeType.MenuPetInvestigateFinish,
        eBadgeType.MenuChatEmoticon, eBadgeType.MenuChatEmoticonTab, eBadgeType.MenuChatEmoticonItem, eBadgeType.MenuGrow,
        eBadgeType.MenuCouple, eBadgeType.MenuMaribelQuestMenu, eBadgeType.MenuFieldPVPActive,
    ];

    /// <summary>
    /// Parents that override the digit rule. They can chain: AccessEventChallengeItem leads to
    /// AccessEventChallengeTab, and that to AccessEventCbtTab.
    /// </summary>
    static readonly Dictionary<eBadgeType, eBadgeType> s_Elsewhere = new()
    {
        [eBadgeType.AccessEventChallengeTab] = eBadgeType.AccessEventCbtTab,
        [eBadgeType.AccessEventChallengeItem] = eBadgeType.AccessEventChallengeTab,
        [eBadgeType.AccessEventLomara_1] = eBadgeType.AccessEventCbtTab,
        [eBadgeType.AccessEventLomara_2] = eBadgeType.AccessEventCbtTab,
        [eBadgeType.FriendItem] = eBadgeType.FriendResponseTab,
        [eBadgeType.BagEquipBest] = eBadgeType.BagEquipmentTab,
        [eBadgeType.MenuLikeNpcGiftItem] = eBadgeType.MenuLike,
        [eBadgeType.MenuPetManageBaby] = eBadgeType.MenuPet,
        [eBadgeType.MenuPetFoodTab] = eBadgeType.MenuPetManage,
    };

    /// <summary>0 for a dot that hangs nowhere.</summary>
    public static eBadgeType Of(eBadgeType type)
    {
        // _BEGIN has to leave here, because the loop below would find no nonzero digit in 0 to
        // stop at.
        if (type is eBadgeType.MenuMain or eBadgeType._BEGIN || s_Roots.Contains(type)) return eBadgeType._BEGIN;
        if (s_Elsewhere.TryGetValue(type, out eBadgeType parent)) return parent;
        int number = (int)type, place = 1;
        while (number / place % 10 == 0) place *= 10;
        // Clears the lowest nonzero digit: 120300 stops at place 100 and gives 120000. If that
        // digit stands at 100,000 or higher, as in 300000, the parent is MenuMain.
        return place < 100_000 ? (eBadgeType)(number - (number / place % 10 * place)) : eBadgeType.MenuMain;
    }
}
