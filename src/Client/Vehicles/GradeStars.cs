namespace Ardo.Vehicles;

/// <summary>Shows a vehicle's grade as stars.</summary>
public sealed class GradeStars : Component
{
    public List<Node> m_imgStar = [];

    public int Grade
    {
        set
        {
            for (int i = 0; i < m_imgStar.Count; i++) m_imgStar[i].Active = i < value;
        }
    }
}
