/*
 * Reads and writes a fixed set of small engine value types as JSON objects through one Json.NET
 * converter. CanConvert picks the types, then WriteJson and ReadJson both go by the member list
 * that AuthoredType gives for the type, so that list decides the saved format. Member values pass
 * through the serializer again, which lets other converters handle them.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Newtonsoft.Json;

namespace Engine;

/// <summary>How the engine's own values stand in saved JSON: vectors as x, y, z, colours as r, g, b, a, and so on.</summary>
public static class EngineJson
{
    public static IReadOnlyList<JsonConverter> Converters { get; } = [new ValueConverter()];

    private sealed class ValueConverter : JsonConverter
    {
        private static readonly HashSet<Type> _types =
            [typeof(Vector2), typeof(Vector3), typeof(Vector4), typeof(Quaternion), typeof(Int2), typeof(Color), typeof(Color32), typeof(Rect), typeof(Bounds), typeof(LayerMask)];

        /// <summary>
        /// Nullable forms are unwrapped first, so Vector3? is accepted just as Vector3 is.
        /// </summary>
        public override bool CanConvert(Type objectType) => _types.Contains(Nullable.GetUnderlyingType(objectType) ?? objectType);

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
        {
            writer.WriteStartObject();
            foreach (var member in AuthoredType.Of(value!.GetType()).Members)
            {
                writer.WritePropertyName(NameOf(member));
                serializer.Serialize(writer, member.Get(value));
            }
            writer.WriteEndObject();
        }

        public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
        {
            // Null is accepted only for a nullable target; for a plain struct it falls through to
            // the exception below.
            if (reader.TokenType == JsonToken.Null && Nullable.GetUnderlyingType(objectType) != null)
                return null;
            if (reader.TokenType != JsonToken.StartObject)
                throw new JsonSerializationException($"Expected an object for a {objectType.Name}, found {reader.TokenType} at '{reader.Path}'.");
            var type = Nullable.GetUnderlyingType(objectType) ?? objectType;
            // Held as a boxed object, so each Set works on the same box that is returned. Members
            // absent from the JSON keep their initial values.
            var value = Activator.CreateInstance(type)!;
            // Each turn must leave the reader on the last token of the member's value, so that the
            // next Read gives a property name or the closing brace.
            while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
            {
                var member = Find(type, (string)reader.Value!);
                reader.Read();
                if (member == null)
                    reader.Skip();
                else
                    member.Set(value, serializer.Deserialize(reader, member.Type));
            }
            return value;
        }

        private static AuthoredMember? Find(Type type, string name)
        {
            foreach (var member in AuthoredType.Of(type).Members)
                if (name.Equals(member.Name, StringComparison.OrdinalIgnoreCase))
                    return member;
            return null;
        }

        /// <summary>
        /// Lowers the first letter only, so a member TexCoord becomes texCoord; Find ignores case
        /// and matches it again.
        /// </summary>
        private static string NameOf(AuthoredMember member) => char.ToLowerInvariant(member.Name[0]) + member.Name[1..];
    }
}
