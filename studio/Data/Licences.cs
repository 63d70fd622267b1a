using System.Text.Json;
using Studio.Letters;

namespace Studio.Data;

/// <summary>What the game is built with, and on which terms it is given away. ./package lays .NET's own licences beside these.</summary>
static class Licences
{
    static readonly NpmPackage texts = new("spdx-license-list", "6.12.0");

    const string Libraries = """
        Starleap is built with

        .NET and Microsoft.Data.Sqlite    Copyright (c) .NET Foundation and Contributors    MIT licence: dotnet.txt
        SQLitePCLRaw                      Copyright 2014-2024 SourceGear, LLC               Apache License 2.0: apache.txt
        raylib                            Copyright (c) 2013-2025 Ramon Santamaria          zlib licence: zlib.txt
        Raylib-cs                         Copyright (c) its contributors                    zlib licence: zlib.txt
        SQLite                            in the public domain

        The licences of its letters lie in Letters/licences, that of its instruments in Sounds/credits.txt.

        """;

    [Makes("licences")]
    static void Make(Output to)
    {
        to.Text("licences/libraries.txt", Libraries);
        to.Text("licences/apache.txt", Read("Apache-2.0"));
        to.Text("licences/zlib.txt", Read("Zlib"));
    }

    static string Read(string name)
    {
        using var licence = JsonDocument.Parse(File.ReadAllText(texts.Find($"licenses/{name}.json")));
        return licence.RootElement.GetProperty("licenseText").GetString() + "\n";
    }
}
