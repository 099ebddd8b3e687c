/*
 * Extends ContentsOpenManager with the announcements for a quest's unlocked features.
 * GetMenuContentsOpenData links one preview per feature into a chain; IsPlayContentsOpenFromQuest
 * prepares each link, hands the first to a single window and then unlocks the features.
 */
using Ardo.Badges;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;
using contentsmilestone_meta;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Announces the features that main quests unlock.</summary>
public static class ContentUnlockNotices
{
    extension(ContentsOpenManager contents)
    {
        /// <summary>Returns the announcements for the features that a quest unlocks; null if there are none.</summary>
        public MenuContentsPreviewData? GetMenuContentsOpenData(int nQuestMetaId, Predicate<DisplayUIType_e>? isMeant = null)
        {
            if (MetaTable.Instance.Get<quest_data>(nQuestMetaId) is not { } quest) return null;
            MenuContentsPreviewData? first = null;
            // Each preview is put in front of the chain, so the types are taken in reverse: C, B,
            // A ends up as A, B, C, the order of GetOpenUI.
            foreach (DisplayUIType_e type in Enumerable.Reverse(contents.GetOpenUI(open_type_e.quest, nQuestMetaId)))
            {
                contentsmilestone_data row = contents.GetContentsMilestoneData(type).Row!;
                // Without a filter the comparison is null == false, which is false, so the type is
                // kept.
                if (row.Display_ui_path is not { Length: > 0 } sprite || isMeant?.Invoke(type) == false) continue;
                first = new()
                {
                    nMetaID = nQuestMetaId, questMeta = quest, menuType = type, strSprite = sprite, strText = row.Display_ui_name,
                    strQuestName = quest.Meta_name ?? "", strSpriteFrame = PreviewData.FRAME_SKILL, next = first,
                };
            }
            return first;
        }

        /// <summary>Unlocks the features of a main quest and announces them. Returns false if there is nothing to announce.</summary>
        public bool IsPlayContentsOpenFromQuest(int nQuestMetaId)
        {
            if (contents.GetMenuContentsOpenData(nQuestMetaId, IsHere) is not { } first) return false;
            for (MenuContentsPreviewData? preview = first; preview is not null; preview = preview.next)
            {
                // Must be tested before the next line replaces menuType.
                if (preview.menuType == DisplayUIType_e.Skill_Role) SkillManager.Instance.AutoEquipSkill();
                preview.menuType = ContentsOpenManager.GetMenuTypeFromDisplayUIType(preview.menuType);
                // The badge rule MainMenuOpen reads menuType from this packet, so the type must
                // already be replaced.
                BadgeManager.Instance.AddBadgePacket(eBadgeType.MainMenuOpen, preview);
                // The guides of all links are gathered on the first one, since that is the object
                // the window receives.
                first.onContentsOpenHIdeCallback += TutorialManager.Instance.StartGuideFromContentsOpen(preview.menuType);
            }
            UIManager.Instance?.Open<ContentsOpenUI, MenuContentsPreviewData>(eUI_TYPE.ContentsOpen, first);
            contents.OpenContentsFromQuest(nQuestMetaId);
            return true;

            bool IsHere(DisplayUIType_e type) =>
                contents.GetContentsMilestoneData(type).Row!.Milestone.IsReached() && ContentsOpenManager.HasWindow(type) && !TutorialManager.IsSilent(type);
        }
    }
}
