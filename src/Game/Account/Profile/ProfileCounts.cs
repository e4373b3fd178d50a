using System.Reflection;

namespace Strivane.Game;

/// <summary>The profile's numbers as they were when it was asked for: they tell which ones another answer has written since.</summary>
sealed class ProfileCounts(APIPlayerProfileData profile)
{
    readonly List<Count> asked = Read(profile);

    /// <summary>
    /// Merges the answer, but keeps what was written since. True if the two differ: then only the server knows which is newer.
    /// </summary>
    public bool MergeAround(Action merge)
    {
        var held = Read(profile);
        merge();
        var told = Read(profile);
        var differs = false;
        for (var i = 0; i < held.Count; i++)
        {
            if (held[i].Value == asked[i].Value || held[i].Value == told[i].Value) continue;
            told[i].Field.SetValue(told[i].Record, held[i].Value);
            differs = true;
        }
        return differs;
    }

    // The inner records are looked up each time: some answers replace them whole.
    static List<Count> Read(APIPlayerProfileData profile)
    {
        List<Count> counts = [];
        foreach (var record in (object[])[profile, profile.powerUps, profile.sandbox.pucks])
            foreach (var field in record.GetType().GetFields())
                if (field.FieldType == typeof(int)) counts.Add(new(record, field, (int)field.GetValue(record)!));
        return counts;
    }

    sealed record Count(object Record, FieldInfo Field, int Value);
}
