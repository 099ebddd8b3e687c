namespace Ardo.Dialogue;

/// <summary>A moment of a fight in which something can be learned.</summary>
enum FreezeMoment
{
    None,

    /// <summary>The character steps aside.</summary>
    Stepping,

    /// <summary>It lies on the ground.</summary>
    Lying,

    /// <summary>A blow has thrown it up.</summary>
    Thrown,
}
