using title_meta;

namespace Ardo.Data;

public sealed partial class Title
{
    /// <summary>A title, and whether the player has it.</summary>
    public sealed class TitleItem(title_data? row)
    {
        public int nMetaId => row?.Meta_id ?? 0;

        public int nAbilityId => row?.Ability_meta_id ?? 0;

        /// <summary>Whether the title is earned by a quest.</summary>
        public bool bAcheivement => row?.Progress_quest_meta_id is not (null or 0);

        /// <summary>The time at which the player got the title, in seconds since 1970; 0 if the player doesn't have it.</summary>
        public long iAcquiredTime { get; set; }

        /// <summary>Expiry time in seconds since 1970; 0 for a permanent title.</summary>
        public long iExpiredTime { get; private set; }

        /// <summary>Whether the title's ability is active.</summary>
        public bool bActive { get; set; }

        /// <summary>Whether the title is shown above the character's head.</summary>
        public bool bShow { get; set; }

        /// <summary>Whether the reward of the title's quest can be collected.</summary>
        public bool bReceivable { get; set; }

        /// <summary>Whether the player has the title and it hasn't expired.</summary>
        public bool bValid => iAcquiredTime != 0
            && (iExpiredTime == 0 || iExpiredTime > (TimeManager.Instance.GetCurrentTime(isLocalTime: false) - DateTime.UnixEpoch).TotalSeconds);

        public void SetExpiredTime(long lExpired) => iExpiredTime = lExpired;
    }
}
