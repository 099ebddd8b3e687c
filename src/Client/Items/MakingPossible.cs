using ardo_define;
using recipe_meta;

namespace Ardo.Items;

/// <summary>The page of the workshop with what can be made.</summary>
public sealed partial class MakingPossible : Component
{
    /// <summary>Which recipes of a kind are shown; at first all of them.</summary>
    public sealed class MakingFilter
    {
        const int EVERY_GRADE = 126;

        public MakingFilter(recipe_type_e eType)
        {
            eRecipeType = eType;
            Initilaize();
        }

        public recipe_type_e eRecipeType { get; }

        public filter_type_e eFilterType { get; set; }

        public filter_type2_e eFilterType2 { get; set; }

        /// <summary>A bit for each grade, from 1 on.</summary>
        public int m_nGradeBit { get; set; }

        public JobType_e m_eJobType { get; set; }

        /// <summary>Shows everything again.</summary>
        public void Initilaize() => (eFilterType, eFilterType2, m_nGradeBit, m_eJobType) = (default, default, EVERY_GRADE, JobType_e.All);
    }
}
