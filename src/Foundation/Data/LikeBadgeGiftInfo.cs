using npcgift_meta;

namespace Ardo.Data;

/// <summary>A present that the player has not looked at yet.</summary>
public sealed record LikeBadgeGiftInfo(int GiftMetaID, GiftType_e Type);
