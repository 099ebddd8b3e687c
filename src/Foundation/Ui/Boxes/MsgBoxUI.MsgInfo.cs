namespace Ardo.Ui;

public sealed partial class MsgBoxUI
{
    /// <summary>The button layouts of a request.</summary>
    public enum eBTN_TYPE
    {
        OneButton,
        TwoButton,
        ThreeButton,
        RevivalButton,
        MoneyButton,
        OneBigButton,
        TwoBigButton,
        DungeonExitButton,
        SpecialDeployButton,
        TwoButtonDelayed,
    }

    /// <summary>The contents that a request can show above its buttons.</summary>
    public enum ePOPUP_TYPE
    {
        Nomal,
        OneItemSlot,
        Revival,
        Dismantal,
        ExChange,
        SpecialDeploy,
        GuildWarStart,
        PremiumRewardOpen,
        MaribelQuestRefreshWarning,
        CoupleBreak,
        ChkNotShow,
        End,
    }

    /// <summary>A request to the player. What text1 to text5 mean depends on the popup type.</summary>
    public sealed record MsgInfo
    {
        public MsgInfo()
        {
        }

        public MsgInfo(
            eBTN_TYPE btnType, string title, string description, Action? onEvent1 = null, Action? onEvent2 = null, Action? onEvent3 = null,
            ePOPUP_TYPE ePopUpType = ePOPUP_TYPE.Nomal, Texture[]? pictures = null)
        {
            (this.btnType, this.title, this.description) = (btnType, title, description);
            (this.onEvent1, this.onEvent2, this.onEvent3) = (onEvent1, onEvent2, onEvent3);
            (this.ePopUpType, texItemImgName) = (ePopUpType, pictures ?? []);
        }

        public eBTN_TYPE btnType { get; init; }

        public ePOPUP_TYPE ePopUpType { get; init; }

        public string title { get; init; } = "";

        public string description { get; init; } = "";

        public string text1 { get; init; } = "";

        public string text2 { get; init; } = "";

        public string text3 { get; init; } = "";

        public string text4 { get; init; } = "";

        public string text5 { get; init; } = "";

        public Texture[] texItemImgName { get; init; } = [];

        /// <summary>Several items to show instead of a single one.</summary>
        public IReadOnlyList<(Texture? Picture, string Count)> things { get; init; } = [];

        public Action? onEvent1 { get; init; }

        public Action? onEvent2 { get; init; }

        public Action? onEvent3 { get; init; }

        /// <summary>Called when the request is closed; gets true if the player has ticked "don't show again".</summary>
        public Action<bool>? onNotShow { get; init; }

        public money_meta.money_type_e moneyType { get; init; }

        public string bgSpriteName { get; init; } = "";

        /// <summary>Whether the price button is disabled when the player has less money than <see cref="costCount"/>.</summary>
        public bool checkAvailable { get; init; }

        public int costCount { get; init; }

        /// <summary>The members that decide whether two requests are equal. Members that only change the look, such as bgSpriteName, don't count.</summary>
        (object, object, object, object, object, object, object, object, object?, object?, object?, object) Meaning =>
            (btnType, ePopUpType, title, description, text1, text2, text3, text4, onEvent1, onEvent2, onEvent3, moneyType);

        public bool Equals(MsgInfo? other) =>
            other is not null && Meaning.Equals(other.Meaning) && ReferenceEquals(texItemImgName, other.texItemImgName);

        public override int GetHashCode() => HashCode.Combine(title, description);
    }
}
