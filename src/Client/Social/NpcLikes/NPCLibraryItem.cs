/*
 * Fills a card from an NpcInfo in two stages: the card number and the choice between details and
 * blank card come first, the rest only for an NPC that the player has met. A tap on such a card
 * passes its NPC on through MessageSender.
 */
using Ardo.Badges;
using Ardo.Data;
using Ardo.Assets;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>The card of an NPC; blank until the player has met him.</summary>
public sealed class NPCLibraryItem : Row<NpcInfo>
{
    const string FACES = "bundle/ui/texture/npc_simple/";

    public Label m_lbName = null!, m_lbLikeValue = null!, m_lbCardNum = null!;
    public TextureWidget m_texCharacter = null!;
    public Node m_objCardInfo = null!, m_objNone = null!;
    public BadgeComponent m_cpBadge = null!;
    public Sprite m_sprHeart = null!;

    /// <summary>The frame of the NPC's card, and the symbol of his profession in its background.</summary>
    public Sprite m_sprFrame = null!, m_sprBack = null!;

    protected override void Show(NpcInfo npc)
    {
        m_objCardInfo.Active = npc.IsAcquire;
        m_objNone.Active = !npc.IsAcquire;
        m_lbCardNum.Text = $"No. {npc.Index}";
        // For an NPC not yet met, the badge, texts and pictures below keep the values of the last
        // NPC shown on this card; m_objCardInfo is inactive meanwhile.
        if (!npc.IsAcquire) return;
        m_cpBadge.Set(npc.NpcLikeData.Meta_id);
        m_lbLikeValue.Text = $"{npc.Percent}%";
        m_lbName.Text = npc.NpcLikeData.Npc_name;
        m_texCharacter.Texture = RuntimeObjectManager.Instance?.Load<Texture>(FACES + npc.Npc?.ProfileImage_simple);
        m_sprFrame.SpriteName = npc.NpcLikeData.Card_frame_path;
        m_sprBack.SpriteName = npc.NpcLikeData.Card_frame_path + "_bg";
        m_sprHeart.Color = Favorability.GetLikeLevelSpriteColor(npc.Level);
    }

    [Bound]
    void OnClickSelect()
    {
        if (Data.IsAcquire) MessageSender.Instance.NPCLikeInfoView(Data);
    }
}
