/*
 * Combines a friend's details with his deployment level as it was when Create ran; later changes
 * need a new record.
 */
using Ardo.Data;

namespace Ardo.Progression;

/// <summary>Somebody who might help.</summary>
public sealed record SocialData(long CharacterDbId, int CharacterLevel, string CharacterName, int UnitMetaId, bool IsConnect, long LastLogoutDate, int DeployLevel)
{
    /// <summary>He helps already.</summary>
    public bool IsEquip => DeployLevel >= 0;

    /// <summary>
    /// Without a manager the level is -1, so IsEquip is false; level 0 already counts as helping.
    /// </summary>
    public static SocialData Create(Friend.FriendInfo friendInfo) => new(
        friendInfo.nCharDbId, friendInfo.nCharLevel, friendInfo.strCharName, friendInfo.nMetaId, friendInfo.bContact, friendInfo.nLastLogOut,
        SpecializationManager.Instance?.GetDeployLevel(friendInfo.nCharDbId) ?? -1);
}
