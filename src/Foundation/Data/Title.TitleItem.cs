using title_meta;

namespace Ardo.Data;

public sealed partial class Title
{
    /// <summary>A title and what the player has of it.</summary>
    public sealed class TitleItem(title_data? row)
    {
        public int nMetaId => row?.Meta_id ?? 0;

        public int nAbilityId => row?.Ability_meta_id ?? 0;

        /// <summary>It is earned by a quest.</summary>
        public bool bAcheivement => row?.Progress_quest_meta_id is not (null or 0);

        /// <summary>When the player got it; 0 for never.</summary>
        public long iAcquiredTime { get; set; }

        /// <summary>Seconds since 1970; 0 for a title that stays.</summary>
        public long iExpiredTime { get; private set; }

        /// <summary>Its ability works.</summary>
        public bool bActive { get; set; }

        /// <summary>It is over the character's head.</summary>
        public bool bShow { get; set; }

        /// <summary>Its quest has a reward to give.</summary>
        public bool bReceivable { get; set; }

        /// <summary>The player has it, and its time isn't over.</summary>
        public bool bValid => iAcquiredTime != 0
            && (iExpiredTime == 0 || iExpiredTime > (TimeManager.Instance.GetCurrentTime(isLocalTime: false) - DateTime.UnixEpoch).TotalSeconds);

        public void SetExpiredTime(long lExpired) => iExpiredTime = lExpired;
    }
}
