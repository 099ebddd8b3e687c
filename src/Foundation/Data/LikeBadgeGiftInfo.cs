using npcgift_meta;

namespace Ardo.Data;

/// <summary>A gift from an NPC that the player hasn't looked at yet.</summary>
public sealed record LikeBadgeGiftInfo(int GiftMetaID, GiftType_e Type);
