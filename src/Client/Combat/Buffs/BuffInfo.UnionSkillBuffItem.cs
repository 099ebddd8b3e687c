namespace Ardo.Combat;

public sealed partial class BuffInfo
{
    /// <summary>An entry of the buff bar: one buff, or all union skills (buffs shared by the characters of an account) together.</summary>
    public sealed class UnionSkillBuffItem : BuffItem
    {
        /// <summary>The buff on the unit; null for the union skills. Its remaining time stands still while it is paused.</summary>
        public BuffItem? buffItem { get; init; }

        public List<int>? AbilityList { get; init; }

        public override TimeSpan GetRemainTS() => buffItem?.GetRemainTS() ?? base.GetRemainTS();
    }
}
