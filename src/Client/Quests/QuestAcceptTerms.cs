using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using item_meta;
using npclike_meta;
using quest_meta;
using title_meta;

namespace Ardo.Quests;

/// <summary>What a quest asks for before it is given, and how much of it the player has.</summary>
public sealed class QuestAcceptTerms : Component
{
    const int QUEST = 23423, ITEM = 23424, FRIEND = 23425, POWER = 23426, TITLE = 23427;

    public TextureWidget m_texIcon = null!;
    public Label m_lbDesc = null!, m_lbCount = null!;
    public Bar m_pbBar = null!;

    public void SetData(int nMetaId)
    {
        if (MetaTable.Instance.Get<quest_data>(nMetaId) is not { } row) return;
        (int id, int need) = (row.Accept_meta_id, row.Accept_need_count);
        m_pbBar.Value = 0;
        switch (row.Accept_type)
        {
            case AcceptType_e.CombatPower: Show("icon_cp", DataManager.Instance.Player?[SyncVar.PC_COMBAT_POWER] ?? 0, need, LocalizeText.Translation(POWER, need)); break;
            case AcceptType_e.Item:
                item_data? item = MetaTable.Instance.Get<item_data>(id);
                Show("", ItemManager.GetItemTotalCount(id), need, LocalizeText.Translation(ITEM, item?.ItemName ?? "", need));
                m_texIcon.Texture = ItemManager.GetIconTexture(item);
                break;
            case AcceptType_e.NpcLike:
                int favour = (int)(DataManager.Instance.Access<Favorability>().GetNPCInfoFromNpclikeMetaId(id)?.FavoriteValue ?? 0);
                Show("icon_likability", favour, need, LocalizeText.Translation(FRIEND, MetaTable.Instance.Get<npclike_data>(id)?.Npc_name ?? "", need));
                break;
            case AcceptType_e.Quest: Show("icon_achievement", 0, 1, LocalizeText.Translation(QUEST, MetaTable.Instance.Get<quest_data>(id)?.Meta_name ?? "")); break;
            case AcceptType_e.Title:
                Show("icon_title", 0, 1, MetaTable.Instance.Get<title_data>(id) is { } title ? LocalizeText.Translation(TITLE, title.Meta_name ?? "") : "");
                break;
        }
    }

    protected override void OnDestroyed() => m_texIcon.Texture = null;

    void Show(string icon, int have, int need, string what)
    {
        if (icon.Length > 0) m_texIcon.Texture = ItemManager.GetIconTexture(icon);
        (m_lbDesc.Text, m_lbCount.Text) = (what, $"({have}/{need})");
        m_pbBar.Value = need < 1 ? 0 : Math.Clamp((float)have / need, 0, 1);
    }
}
