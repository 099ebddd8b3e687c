/*
 * Turns the acceptance condition in a quest's row into a text, an amount held and an amount
 * needed. One private lookup chooses these by the kind of condition and reads the player's current
 * data on each call; both the one-line description and the widgets are filled from its result.
 * Whether the quest may be accepted is decided separately by the quest manager, so changing the
 * displayed numbers doesn't change that decision.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using item_meta;
using npclike_meta;
using quest_meta;
using title_meta;

namespace Ardo.Quests;

/// <summary>Shows what a quest requires before it can be accepted, and how much of that the player has.</summary>
public sealed class QuestAcceptTerms : Component
{
    const int QUEST = 23423, ITEM = 23424, FRIEND = 23425, POWER = 23426, TITLE = 23427;

    public TextureWidget m_texIcon = null!;
    public Label m_lbDesc = null!, m_lbCount = null!;
    public Bar m_pbBar = null!;

    /// <param name="Icon">The requirement's icon. Empty if an item is required, since the item's own icon is shown.</param>
    readonly record struct Terms(string What, int Has, int Needs, string Icon)
    {
        public string Count => $"({Has}/{Needs})";
    }

    /// <summary>
    /// Type 0 means no condition and is answered without asking the quest manager.
    /// </summary>
    public static bool AreMet(quest_data row) => row.Accept_type == 0 || QuestManager.IsQuestProgressable(row.Meta_id);

    /// <summary>Returns the requirement as one line of text; empty if there is none.</summary>
    public static string Describe(quest_data row) => Of(row) is { } terms ? $"{terms.What} {terms.Count}" : "";

    public void SetData(int nMetaId)
    {
        // An unknown quest id leaves the widgets as they were.
        if (MetaTable.Instance.Get<quest_data>(nMetaId) is not { } row) return;
        m_pbBar.Value = 0;
        if (Of(row) is not { } terms) return;
        m_texIcon.Texture = terms.Icon.Length > 0 ? ItemManager.GetIconTexture(terms.Icon)
            : ItemManager.GetIconTexture(MetaTable.Instance.Get<item_data>(row.Accept_meta_id));
        (m_lbDesc.Text, m_lbCount.Text) = (terms.What, terms.Count);
        // The cast comes before the division because whole numbers would give 0 until the goal is
        // reached. Holding 5 of 20 gives 0.25; 30 of 20 gives 1.5, which is cut to 1. A need below
        // 1 skips the division.
        m_pbBar.Value = terms.Needs < 1 ? 0 : Math.Clamp((float)terms.Has / terms.Needs, 0, 1);
    }

    protected override void OnDestroyed() => m_texIcon.Texture = null;

    static Terms? Of(quest_data row)
    {
        (int id, int need) = (row.Accept_meta_id, row.Accept_need_count);
        // Quest and title conditions carry the fixed pair 0 and 1, so their count reads (0/1).
        // Type 0 and unlisted types give null, which callers treat as nothing to show.
        return row.Accept_type switch
        {
            AcceptType_e.CombatPower => new(LocalizeText.Translation(POWER, need), DataManager.Instance.Player?[SyncVar.PC_COMBAT_POWER] ?? 0, need, "icon_cp"),
            AcceptType_e.Item => new(LocalizeText.Translation(ITEM, MetaTable.Instance.Get<item_data>(id)?.ItemName ?? "", need),
                ItemManager.GetItemTotalCount(id), need, ""),
            AcceptType_e.NpcLike => new(LocalizeText.Translation(FRIEND, MetaTable.Instance.Get<npclike_data>(id)?.Npc_name ?? "", need),
                (int)(DataManager.Instance.Access<Favorability>().GetNPCInfoFromNpclikeMetaId(id)?.FavoriteValue ?? 0), need, "icon_likability"),
            AcceptType_e.Quest => new(LocalizeText.Translation(QUEST, MetaTable.Instance.Get<quest_data>(id)?.Meta_name ?? ""), 0, 1, "icon_achievement"),
            AcceptType_e.Title =>
                new(MetaTable.Instance.Get<title_data>(id) is { } title ? LocalizeText.Translation(TITLE, title.Meta_name ?? "") : "", 0, 1, "icon_title"),
            _ => null,
        };
    }
}
