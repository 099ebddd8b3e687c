namespace Ardo.Ui;

public sealed partial class InGameNoticeUI
{
    /// <summary>The notice types. Each belongs to a group with a place of its own on the screen.</summary>
    public enum eNOTICE_TYPE
    {
        System,
        Game,
        MultiGame,
        Warning,
        Message,
        BossWarning,
        BossKill,
        QuestClear,
        Feedback,
        Feedback02,
        Dungeon,
        OutBreak,
        HotSpot,
        QuestWarp,
        Collection,
        Racing_Default,
        Racing_Fail,
        Racing_Warning,
        HideAndSeek,
        Guildwar_System,
        Guildwar_Normal,
        Couple,
        MAX,
    }

    public readonly record struct NoticeParam()
    {
        public eNOTICE_TYPE NoticeType { get; init; }

        public string Notice1 { get; init; } = "";

        public string Notice2 { get; init; } = "";

        public int QuestType { get; init; }

        public int RecipeType { get; init; }

        public bool ImmediateUpdate { get; init; }

        public bool IgnoreHide { get; init; }

        /// <summary>Index of the sound in the view's list of sounds; -1 for none.</summary>
        public int SoundType { get; init; }

        public string IconPath { get; init; } = "";

        /// <summary>Whether a notice of the type HotSpot is about the hot spot itself, and not about a bath.</summary>
        public bool IsHotSpot { get; init; }

        public int ItemMetaId { get; init; }

        /// <summary>The reward that the notice is about. If it contains a title, the notice has the icon for titles.</summary>
        public int RewardMetaId { get; init; }

        /// <summary>Whether the texts contain colour tags.</summary>
        public bool UsingBBCode { get; init; } = true;

        /// <summary>
        /// Returns true once the notice is outdated. It is then removed from the queue; if it is already shown, it is closed only if its Duration is below 0.
        /// </summary>
        public Func<bool>? IsOver { get; init; }

        /// <summary>The time at which the notice was added.</summary>
        internal double Since { get; init; }

        /// <summary>Display time in seconds; below 0 until IsOver returns true or another notice follows. Used only by notices about guild wars.</summary>
        public float Duration { get; init; }
    }
}
