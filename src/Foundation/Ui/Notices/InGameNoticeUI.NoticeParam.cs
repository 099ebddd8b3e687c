namespace Ardo.Ui;

public sealed partial class InGameNoticeUI
{
    /// <summary>The kinds of notices; each has its own place and look.</summary>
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

    /// <summary>One notice.</summary>
    public readonly record struct NoticeParam()
    {
        public eNOTICE_TYPE NoticeType { get; init; }

        public string Notice1 { get; init; } = "";

        public string Notice2 { get; init; } = "";

        public int QuestType { get; init; }

        public int RecipeType { get; init; }

        public bool ImmediateUpdate { get; init; }

        public bool IgnoreHide { get; init; }

        /// <summary>Which of its look's sounds; −1 for silence.</summary>
        public int SoundType { get; init; }

        public string IconPath { get; init; } = "";

        public bool IsHotSpot { get; init; }

        public int ItemMetaId { get; init; }

        /// <summary>The texts carry colour tags.</summary>
        public bool UsingBBCode { get; init; }

        /// <summary>It has waited until it isn't true any more.</summary>
        public Func<bool>? IsOver { get; init; }

        /// <summary>When it was told.</summary>
        internal double Since { get; init; }

        /// <summary>Seconds; 0 for the usual time.</summary>
        public float Duration { get; init; }
    }
}
