namespace Ardo.Engine;

/// <summary>How finely one body is shown. All that it wears changes together, or a shirt shows through the jerkin over it.</summary>
sealed class BodyLod
{
    int m_pass = -1;

    /// <summary>Metres from which a person of usual size would look as large.</summary>
    public float Distance { get; private set; }

    /// <summary>It keeps its full form, however slow the machine is.</summary>
    public bool IsWhole { get; set; }

    /// <summary>0 is the nearest.</summary>
    public int Version { get; private set; }

    /// <summary>Whether this is the first part of the body that the camera comes to; it decides for the others.</summary>
    public bool Begins(int pass, float distance)
    {
        if (m_pass == pass)
            return false;
        (m_pass, Distance) = (pass, distance);
        return true;
    }

    public void Choose(float distance, float[] distances)
    {
        Version = 0;
        while (!IsWhole && Version < distances.Length && distance >= distances[Version])
            Version++;
    }
}
