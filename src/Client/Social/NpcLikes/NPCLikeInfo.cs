/*
 * Set fills the heart, bar, labels and reward button from one NpcInfo and keeps it, so that a tap
 * on the button can send the next reward of that NPC.
 */
using Ardo.Data;

namespace Ardo.Social;

/// <summary>The friendship value with an NPC, and the next reward for it.</summary>
public sealed class NPCLikeInfo : Component
{
    const int NEXT = 56084;

    public Label m_lbLikeValue = null!, m_lbGiftValue = null!, m_lbRelationship = null!;
    public Bar m_pbLikeBar = null!;
    public Button m_btnShowReward = null!;
    public Sprite m_sprHeart = null!;

    NpcInfo m_pNpcInfo = null!;

    public void Set(NpcInfo npc)
    {
        m_pNpcInfo = npc;
        m_lbLikeValue.Text = $"{npc.Percent}%";
        m_pbLikeBar.Value = npc.FavorPercent * 0.01f;
        // Takes the mark of the next reward or, when no reward is left, that of the last one in
        // the list; without a list the text is empty.
        m_lbRelationship.Text = (npc.NextReward ?? npc.NpcLikeData.Like_rewards?.LastOrDefault())?.Like_mark ?? "";
        m_lbRelationship.Color = Favorability.GetLikeLevelTextColor(npc.Level);
        m_sprHeart.Color = m_pbLikeBar.FillColor = Favorability.GetLikeLevelSpriteColor(npc.Level);
        m_btnShowReward.Active = npc.NextReward is not null;
        m_lbGiftValue.Text = npc.NextReward is { } next ? LocalizeText.Translation(NEXT, $"+{next.Like_num}") : "";
    }

    [Bound]
    void OnClickShowReward() => MessageSender.Instance.NPCLikeSelectReward(m_pNpcInfo.NextReward?.Gift_meta_id ?? 0, m_pNpcInfo);
}
