namespace Ardo.Combat;

public sealed partial class BuffInfo
{
    /// <summary>An entry of a row of buffs: one buff, or all that the characters of an account lend each other.</summary>
    public sealed class UnionSkillBuffItem : BuffItem
    {
        /// <summary>The buff as it lies on the unit, whose time may stand still.</summary>
        public BuffItem? buffItem { get; init; }

        public List<int>? AbilityList { get; init; }

        public override TimeSpan GetRemainTS() => buffItem?.GetRemainTS() ?? base.GetRemainTS();
    }
}
