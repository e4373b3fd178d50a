using System.Runtime.Serialization;
using System.Text.Json.Serialization;

namespace Strivane.Carrom;

/// <summary>One piece as board records and layout texts hold it; the names are the keys of its JSON form.</summary>
public class GameResourcesData
{
    public string type { get; set; } = "";
    public int id { get; set; }
    public float x { get; set; }
    public float z { get; set; }
    public int isActive { get; set; }
    public string? listPos { get; set; }

    /// <summary>The kind of the piece; a text that names none means white.</summary>
    [JsonIgnore, IgnoreDataMember]
    public CarromItemTag tag => Array.IndexOf(names, type) is >= 0 and var index ? (CarromItemTag)index : CarromItemTag.W;

    static readonly string[] names = Enum.GetNames<CarromItemTag>();
}
